namespace Brimoth.Engine;

/// <summary>A component that moves by itself: a tween, a clip, a rig. <see cref="MotionRunner"/> lists it only while it plays.</summary>
internal interface IMoving
{
    /// <summary>One frame; false once it has come to rest.</summary>
    bool Move();
}
