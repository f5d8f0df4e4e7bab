namespace Korrin.World;

/// The physics of a thing, which rest while the thing is far away.
public interface IRestingBody
{
    /// True while somebody carries or throws the thing.
    bool SuppressCulling { get; set; }

    /// Wakes the physics now.
    void ForceRestore();
}

public static class RestingBodyExtensions
{
    /// Keeps the physics of a carried or thrown thing running, however far away it gets.
    public static void SetTaken(this RigidBody body, bool isTaken)
    {
        if (body.Find<IRestingBody>() is not { } resting)
            return;
        resting.SuppressCulling = isTaken;
        if (isTaken)
            resting.ForceRestore();
    }
}
