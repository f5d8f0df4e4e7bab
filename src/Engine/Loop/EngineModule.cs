namespace Engine.Loop;

/// A part of the engine that takes its turn in every update. Made once by the host, or when first asked for: Current.Host.Module&lt;PhysicsModule&gt;().
internal abstract class EngineModule
{
    /// Among the modules that have something to do at the same moment: the lower first.
    public virtual int Order => 0;

    /// Clocks are read; nothing of the game has run yet.
    public virtual void Begin() { }

    /// After the components' OnFixedStep; tells contacts and triggers before it returns.
    public virtual void FixedStep(float delta) { }

    /// After updates, routines and tweens: clips and timelines, poses with their limb and look goals, then cues.
    public virtual void Animate() { }

    /// After the last late tick.
    public virtual void Late() { }

    /// Camera rig, then layout.
    public virtual void Present() { }

    /// The frame is over; destroyed objects go next.
    public virtual void End() { }

    /// Only with a window: draws what lies between the last two updates, 0 the older, 1 the newer.
    public virtual void Draw(float share) { }

    /// The engine stops.
    public virtual void Close() { }
}
