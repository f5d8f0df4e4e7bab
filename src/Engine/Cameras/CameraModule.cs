namespace Engine.Cameras;

/// Moves virtual cameras, then the rigs that look through them, before layout and drawing.
internal sealed class CameraModule : EngineModule
{
    /// The module's turn comes before that of the interface, which looks through the cameras.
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

    /// The working camera of the highest priority; among equals the last switched on.
    public VirtualCamera? Highest()
    {
        VirtualCamera? highest = null;
        for (var i = 0; i < Cameras.Count; i++)
            if (Cameras[i] is { } camera && !(highest?.Priority > camera.Priority))
                highest = camera;
        return highest;
    }
}
