using Art.Cast;

namespace Korrin.World;

public sealed class WatchedScenes(ICutsceneManager cutscenes, IWindowProvider windows, IPlayerProvider players) : IWatchedScenes
{
    public bool IsScene => cutscenes.IsPlaying;
    public bool IsTalk => Hints.IsTalkWatched;
    public bool IsWatching => IsScene || IsTalk;

    /// Whether the hero watches, talks, is told something or takes part in a scene: then the city radio and calls to missions wait.
    public bool IsHeroTaken =>
        IsWatching
        || Hints.IsSomebodyTelling
        || players.Unit is { } player
            && (player.HasAttribute(UnitAttributesUtility.Talking) || player.HasAttribute(UnitAttributesUtility.CinematicPlaying));

    private HintsPopupViewModel Hints => windows.GetPopup<HintsPopupViewModel>(asSingle: true);
}

/// Hides companions while the player watches a scene, and also training dummies that a fight has left beside the hero. Companions with
/// lines stay.
public sealed class OthersAside(ICompanionsManager companions, IActiveEnemyProvider enemies, IPlayerProvider players, WatchedScenes watched)
    : ITick
{
    private const float Midst = 5; // metres around the hero

    private readonly List<IUnit> _aside = [];

    public void Tick()
    {
        var isWatched = watched.IsWatching;
        for (var i = _aside.Count - 1; i >= 0; i--)
        {
            if (isWatched && !Speaks(_aside[i]))
                continue;
            if (_aside[i].IsExist)
                _aside[i].State.Attributes.Release(this);
            _aside.RemoveAt(i);
        }
        if (!isWatched)
            return;
        foreach (var other in companions.Companions.Concat(enemies.AliveNonStaticEnemies.Where(IsLeftInMidst)))
        {
            if (_aside.Contains(other) || Speaks(other))
                continue;
            other.Movement.StopMove();
            other.State.Attributes.Hold(this, UnitAttributesUtility.Invisible);
            _aside.Add(other);
        }
    }

    private static bool Speaks(IUnit other) => !other.IsExist || other.HasAttribute(UnitAttributesUtility.CinematicPlaying);

    /// True for a target without AI near the hero. Invulnerable ones do not count: they belong to the scene.
    private bool IsLeftInMidst(IUnit enemy) =>
        enemy is { IsExist: true, Stats.Preset.BehaviourConfig: null }
        && !enemy.HasAttribute(UnitAttributesUtility.Invulnerable)
        && players.Unit is { IsExist: true } hero
        && Vector3.Distance(enemy.Body.Position, hero.Body.Position) < Midst;
}

/// Stops all enemies while the player watches a scene, also those of a camp nearby. Enemies who are attacking are hidden meanwhile.
public sealed class FoesAside(IActiveEnemyProvider enemies, WatchedScenes watched) : ITick
{
    private readonly EnemiesAtRest _still = new();
    private readonly List<EnemyController> _aside = [];

    public void Tick()
    {
        if (!watched.IsWatching)
        {
            Return();
            return;
        }
        foreach (var foe in enemies.ActiveEnemy)
        {
            if (!foe.Unit.State.HasAgro || foe.Unit.State.IsDead || _aside.Contains(foe))
                continue;
            foe.Unit.State.Attributes.Hold(this, UnitAttributesUtility.Invisible);
            _aside.Add(foe);
        }
        _still.Hold(_aside);
    }

    private void Return()
    {
        if (_aside.Count == 0)
            return;
        _still.Dispose();
        foreach (var foe in _aside)
            if (foe.IsAlive)
                foe.Unit.State.Attributes.Release(this);
        _aside.Clear();
    }
}

/// Hides the hero in pictures that do not show them: close beside the camera, an arm could cover the speaker.
public sealed class HeroAside(IPlayerProvider players, WatchedScenes watched) : ILateTick
{
    private const float Close = 2; // metres from the lens
    private const float Margin = 0.1f; // of the picture: a face is wider than its middle

    private static readonly Bone[] Himself = [Bone.Head, Bone.Chest, Bone.RightHand, Bone.LeftHand];

    private IUnit? _aside;

    public void LateTick()
    {
        var hero = players.Unit is { IsExist: true } unit && watched.IsWatching && IsBesideLens(unit) ? unit : null;
        if (hero == _aside)
            return;
        if (_aside is { IsExist: true })
            _aside.State.Attributes.Release(this);
        _aside = hero;
        hero?.State.Attributes.Hold(this, UnitAttributesUtility.Invisible);
    }

    private static bool IsBesideLens(IUnit hero) =>
        Current.Graphics.MainCamera is { } lens
        && Vector3.Distance(lens.Transform.Position.Flat, hero.Body.Position.Flat) < Close
        && hero.Body.Transform.Find<Figure>(In.AllChildren) is { } figure
        && !Array.Exists(Himself, part => figure.Bone(part) is { } bone && IsInPicture(lens.ToView(bone.Position)));

    private static bool IsInPicture(Vector3 at) => at is { X: > -Margin and < 1 + Margin, Y: > -Margin and < 1 + Margin, Z: > 0 };
}

/// Keeps the crowd out of scenes: no passer-by is allowed around the hero, or between the hero and the camera.
public sealed class PassersbyAside(ICityCrowdService crowd, IPlayerProvider players, WatchedScenes watched) : ITick
{
    private const float Room = 2.5f; // metres around the hero
    private const float Stage = 12; // metres: a camera farther from the hero looks at something else
    private const float Step = 1; // metres of movement after which the free room is set again

    private string? _room;
    private Vector3 _hero;
    private Vector3 _lens;

    public void Tick()
    {
        if (!watched.IsScene || players.Unit is not { IsExist: true } unit)
        {
            Free();
            return;
        }
        var hero = unit.Body.Position;
        var lens = Current.Graphics.MainCamera?.Transform.Position is { } eye && Vector3.Distance(eye, hero) < Stage ? eye : hero;
        if (_room is not null && Vector3.Distance(hero, _hero) < Step && Vector3.Distance(lens, _lens) < Step)
            return;
        Free();
        (_hero, _lens) = (hero, lens);
        _room = crowd.AddBlockSpawnAreas(new(Vector3.Min(hero - new Vector3(Room), lens), Vector3.Max(hero + new Vector3(Room), lens)));
    }

    private void Free()
    {
        if (_room is not null)
            crowd.TryRemoveBlockSpawnAreas(_room);
        _room = null;
    }
}
