namespace Korrin.World;

/// Whether the player watches: a scene, or a talk to which the camera has come.
public sealed class WatchedScenes(ICutsceneManager cutscenes, IWindowProvider windows)
{
    public bool IsScene => cutscenes.IsPlaying;
    public bool IsTalk => windows.GetPopup<HintsPopupViewModel>(asSingle: true).IsTalkWatched;
}

/// Keeps friends who fight at the hero's side out of the picture while the player watches. Who has something to say stays.
public sealed class FriendsAside(ICompanionsManager companions, WatchedScenes watched) : ITick
{
    private readonly List<IUnit> _aside = [];

    public void Tick()
    {
        var isWatched = watched.IsScene || watched.IsTalk;
        for (var i = _aside.Count - 1; i >= 0; i--)
        {
            if (isWatched && !Speaks(_aside[i]))
                continue;
            if (_aside[i].IsExist)
                _aside[i].State.Attributes.TryRemove(UnitAttributesUtility.Invisible);
            _aside.RemoveAt(i);
        }
        if (!isWatched)
            return;
        foreach (var friend in companions.Companions)
        {
            if (_aside.Contains(friend) || Speaks(friend))
                continue;
            friend.Movement.StopMove();
            friend.State.Attributes.TryApply(UnitAttributesUtility.Invisible);
            _aside.Add(friend);
        }
    }

    private static bool Speaks(IUnit friend) => !friend.IsExist || friend.HasAttribute(UnitAttributesUtility.CinematicPlaying);
}
