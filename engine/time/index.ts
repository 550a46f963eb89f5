// Timers, tweens and the like. They need no renderer, so code that draws nothing can import them as `#engine/time`.
export { Current } from "./Current";
export { Ease, type EaseName, type Easing, easing } from "./Ease";
export { Faults, guarded } from "./faults";
export { Handler } from "./Handler";
export { ObjectPool } from "./ObjectPool";
export { Owner, type Watchable } from "./Owner";
export { Scheduler, TimerLite, timer } from "./Scheduler";
export { type Frame, realTime, Timer } from "./Timer";
export { type Ends, Tween, TweenLite } from "./Tween";
