namespace Korrin.Missions;

/// Replaces a friend of the heroes by a stand-in while the player plays that friend, so that the hero does not appear twice.
public sealed record FriendRebinder : ICutsceneRebinder
{
    private IPlayerProvider? _players;

    public required Transform Friend { get; init; }

    /// Hidden until it is needed. Several friends may share one stand-in.
    public required Transform StandIn { get; init; }

    public void Prepare(Container container) => _players = container.Get<IPlayerProvider>();

    public void Rebind(TimelinePlayer director)
    {
        var isHimself = WhoeverElse.IsPlayed(Friend.SceneObject, _players!.Unit);
        Friend.SceneObject.IsActive = !isHimself;
        if (!isHimself)
            return;
        StandIn.Place = Friend.Place;
        StandIn.SceneObject.IsActive = true;
        foreach (var binding in director.Bindings)
            if (binding.Target == Friend.SceneObject)
                binding.Target = StandIn.SceneObject;
    }

    public void Complete() { }
}
