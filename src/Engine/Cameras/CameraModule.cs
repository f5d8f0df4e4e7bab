namespace Engine.Cameras;

/// Moves virtual cameras, then the rigs that look through them, before layout and drawing.
internal sealed class CameraModule : EngineModule
{
    /// Runs before the interface, which uses the cameras.
    public override int Order => -10;

    public WorkList<TargetGroup> Groups { get; } = new();
    public WorkList<VirtualCamera> Cameras { get; } = new();
    public WorkList<CameraRig> Rigs { get; } = new();

    public override void Present()
    {
        Groups.Each(static group => group.Step());
        Cameras.Each(static camera => camera.Step());
        Rigs.Each(static rig => rig.Step());
    }

    /// The active camera of the highest priority. Among equals, the one that was switched on last.
    public VirtualCamera? Highest()
    {
        VirtualCamera? highest = null;
        for (var i = 0; i < Cameras.Count; i++)
            if (Cameras[i] is { } camera && !(highest?.Priority > camera.Priority))
                highest = camera;
        return highest;
    }
}
