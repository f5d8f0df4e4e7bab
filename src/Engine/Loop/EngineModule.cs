namespace Engine.Loop;

/// A part of the engine that is called in every update. Made once by the host, or on first use: Current.Host.Module&lt;PhysicsModule&gt;().
internal abstract class EngineModule
{
    /// The order among the modules at each step of an update: lower numbers come first.
    public virtual int Order => 0;

    /// Called after the clocks are read, before any of the game's code.
    public virtual void Begin() { }

    /// Called after the components' `OnFixedStep`. Contacts and triggers are raised before it returns.
    public virtual void FixedStep(float delta) { }

    /// Called after updates, routines and tweens, for clips and timelines, poses with their limb and look goals, then cues.
    public virtual void Animate() { }

    /// Called after the last late tick.
    public virtual void Late() { }

    /// Called to place cameras and then lay out the interface.
    public virtual void Present() { }

    /// Called at the end of the frame. Destroyed objects are removed afterwards.
    public virtual void End() { }

    /// Draws the state between the last two updates: 0 is the older, 1 the newer. Called only with a window.
    public virtual void Draw(float share) { }

    /// Called when the engine is disposed of.
    public virtual void Close() { }
}
