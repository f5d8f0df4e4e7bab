namespace Engine.Loop;

/// A part of the engine that takes its turn in every update. Made once by the host, or when first asked for:
/// Current.Host.Module&lt;PhysicsModule&gt;().
internal abstract class EngineModule
{
    /// The module's turn among those that have something to do at the same moment: the lower come first.
    public virtual int Order => 0;

    /// Clocks are read; nothing of the game has run yet.
    public virtual void Begin() { }

    /// Comes after the components' `OnFixedStep`; contacts and triggers are told before it returns.
    public virtual void FixedStep(float delta) { }

    /// Comes after updates, routines and tweens: clips and timelines, poses with their limb and look goals, then cues.
    public virtual void Animate() { }

    /// Comes after the last late tick.
    public virtual void Late() { }

    /// Places cameras, then lays out the interface.
    public virtual void Present() { }

    /// Comes last: the frame is over, and destroyed objects go next.
    public virtual void End() { }

    /// Draws what lies between the last two updates, 0 the older, 1 the newer. Called only with a window.
    public virtual void Draw(float share) { }

    /// Ends the module with the engine.
    public virtual void Close() { }
}
