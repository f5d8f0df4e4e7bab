namespace Engine.Loop;

/// A part of the engine that takes its turn in every update. The host makes one of each and calls them in a fixed order.
internal abstract class EngineModule
{
    /// Clocks are read; nothing of the game has run yet.
    public virtual void Begin() { }
    /// After the components' OnFixedStep; tells contacts and triggers before it returns.
    public virtual void FixedStep(float delta) { }
    /// After updates, routines and tweens: poses, cues, then limb and look goals.
    public virtual void Animate() { }
    /// After the last late tick.
    public virtual void Late() { }
    /// Camera rig, then layout.
    public virtual void Present() { }
    /// The frame is over; destroyed objects go next.
    public virtual void End() { }
    /// The engine stops.
    public virtual void Close() { }
}
