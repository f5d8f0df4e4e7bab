using Art.City;
using Korrin.UI;

namespace Korrin.World;

/// Moves heroes who fall into the bay, too far out to wade, to the nearest land or to where they last stood on land. It does the same for
/// heroes who get below a hill or below the world. At the end of the world it shows a remark.
public sealed class SeaRescue(
    IPlayerProvider playerProvider,
    IPlayerRepositioningService repositioning,
    IFadePopupService fade,
    EffectsPoolsManger effects,
    ISignalObserver signals,
    IDistrictLockersStorage curtains
) : ITick
{
    private const string SinkAnimation = "Sink";

    /// Between two checks, for sinking, and for darkening the screen.
    private const float LookSeconds = 0.2f;
    private const float SinkingSeconds = 0.5f;
    private const float FadeSeconds = 0.35f;

    /// A hero who is below the world again so soon was put on bad land.
    private const float BadLandSeconds = 20;

    /// The longest wait for the stick to be released.
    private const float HeldStickSeconds = 1;

    /// Metres from the last land within which a hero in the sea may wade, and beyond which nearer land is looked for, at most so far away.
    private const float Shallow = 14;
    private const float Far = 40;
    private const float Offshore = 60;

    /// Metres from a hero up and down to the ground that is looked for, and the least upward part of the normal of safe ground.
    private const float Sole = 0.5f;
    private const float Highest = 500;
    private const float Level = 0.8f;

    /// Metres that land reaches to all sides. A hero who was put on the edge, below a railing, would be pushed into the sea again.
    private const float Brink = 0.6f;

    /// The heights below which there are halls below the city, and nothing at all.
    private const float BelowDeck = -8;
    private const float BelowAll = -60;

    /// The depth in metres from which a hero counts as below the surface of a hill.
    private const float Skin = 2.5f;

    private const float Drift = 3; // metres that a sinking hero may move before the rescue
    private const float Step = 1.5f; // the highest step up or down in metres
    private const float End = 6; // metres to the end of the world
    private static readonly EffectId SplashId = new("seaSplash");

    /// Degrees between two directions that are tried (a pier is narrow), and the distances in metres along them.
    private const int Turn = 12;
    private static readonly float[] Strides = [2, 5, 9, 13];

    private readonly WadingRipples _ripples = new(effects);
    private readonly SeaRemarks _remarks = new(signals);
    private Vector3? _land;
    private bool _isWet;
    private bool _isFishing;
    private double _nextLook;
    private double _lastReturn = double.MinValue;

    public void Tick()
    {
        if (_isFishing || Clock.Now < _nextLook || playerProvider.Unit is not { IsExist: true, IsActive: true } hero)
            return;
        _nextLook = Clock.Now + LookSeconds;
        var at = hero.State.Mount?.Transform.Position ?? hero.Body.Position;
        if (Surroundings.ToEnd(at) < End)
            _remarks.TellOfEnd();
        if (at.Y < BelowAll)
            BringBack(hero);
        else if (IsUnderHill(at))
            LiftOntoHill(hero, at);
        else if (Ground.TryFind(at, Sole, Highest, out var below))
        {
            var isOnGround = hero.State.Mount?.State.IsGrounded ?? hero.State.IsOnGround;
            RememberLand(below, isOnGround);
            _ripples.Show(hero, at);
            WatchSea(hero, at, below, isOnGround);
        }
    }

    private void BringBack(IUnit hero)
    {
        var isLandGood = _land is not null && Clock.Now - _lastReturn > BadLandSeconds;
        _lastReturn = Clock.Now;
        if (isLandGood)
            repositioning
                .MoveToPositionAsync(new() { Position = _land!.Value, Rotation = Quaternion.Look(hero.Body.Forward) }, alignCamera: true)
                .Forget();
        else
            repositioning.MoveToSpawnPointAsync().Forget();
    }

    private void LiftOntoHill(IUnit hero, Vector3 at) =>
        repositioning
            .MoveToPositionAsync(
                new()
                {
                    Position = (_land ?? at) with { Y = MathF.Max(_land?.Y ?? 0, HillAt(_land ?? at)) + Sole },
                    Rotation = Quaternion.Look(hero.Body.Forward),
                },
                alignCamera: false
            )
            .Forget();

    /// Land in a locked district doesn't count: its barrier would throw the hero back into the sea again and again. Nor does a roof or a
    /// bridge below a flying hero, who could be put down on its very edge.
    private void RememberLand(Hit below, bool isOnGround)
    {
        if (
            !Ground.IsSea(below)
            && (isOnGround || below.Collider!.SceneObject.Tag == UnitUtils.FloorTag)
            && below.Normal.Y > Level
            && !curtains.IsInsideAnyLocker(below.Point)
            && IsWide(below.Point)
        )
            _land = below.Point;
    }

    private void WatchSea(IUnit hero, Vector3 at, Hit below, bool isOnGround)
    {
        var wasWet = _isWet;
        _isWet = Ground.IsSea(below) && isOnGround && at.Y < below.Point.Y + Sole;
        if (!_isWet)
            return;
        if (!wasWet)
            Splash(at);
        if (_land is { } land && Vector3.Distance(land.Flat, at.Flat) > Shallow)
            FishOut(hero, Nearest(at, land)).Forget();
    }

    /// After a long swing over the bay the last land is far away, and there may be a pier close by. The sea bed can be walked on too, so
    /// points below the sea don't count.
    private Vector3 Nearest(Vector3 fell, Vector3 last) =>
        Vector3.Distance(fell, last) > Far
        && Navigation.TryFindPoint(fell, MathF.Min(Vector3.Distance(fell, last), Offshore), Areas.All, out var near)
        && near.Y > Surroundings.SeaLevel
        && IsLand(near)
        && !curtains.IsInsideAnyLocker(near)
            ? near
            : last;

    /// A hill is only a surface. A hero who is squeezed through it beside a wall would walk about below the village.
    private static bool IsUnderHill(Vector3 at) => HillAt(at) is > Skin and var hill && at.Y > BelowDeck && at.Y < hill - Skin;

    private static float HillAt(Vector3 at) => Village.HeightAt(new(at.X, at.Z));

    /// Turns a direction so that it stays on land. A hero who keeps running straight across a pier would be in the water again at once.
    private static Vector3 Inland(Vector3 land, Vector3 way)
    {
        for (var turn = 0; turn <= 180; turn += Turn)
            foreach (var inland in (ReadOnlySpan<Vector3>)[way.Turned(turn), way.Turned(-turn)])
                if (Array.TrueForAll(Strides, stride => IsLand(land + inland.Normalized * stride)))
                    return inland;
        return way;
    }

    private static bool IsWide(Vector3 at)
    {
        for (var turn = 0; turn < 360; turn += 90)
            if (!IsLand(at + Vector3.Forward.Turned(turn) * Brink))
                return false;
        return true;
    }

    private static bool IsLand(Vector3 at) =>
        Ground.TryFind(at + Vector3.Up * Step, Sole, Highest, out var below) && !Ground.IsSea(below) && below.Point.Y > at.Y - Step;

    private void Splash(Vector3 at)
    {
        at.Y = Surroundings.SeaLevel;
        effects.ShowAt(SplashId, at);
        GlobalAudioPlayer.PlaySFXAtPosition("Splash", at);
    }

    private async Task FishOut(IUnit hero, Vector3 land)
    {
        _isFishing = true;
        var fell = hero.Body.Position;
        // As near as possible to the way that the hero was going, so that the player does not have to turn round.
        var way = Inland(land, hero.Body.Forward.Flat);
        hero.Input.Hold(this);
        hero.Movement.StopMove();
        hero.Animator.SetTrigger(SinkAnimation, 0);
        Splash(fell);
        try
        {
            await Wait.Seconds(SinkingSeconds);
            await fade.HideBehindAsync(FadeSeconds, PutAshore);
            _remarks.TellOfSea(hero);
            // A hero whose stick is still held would run into the water again at once.
            hero.Input.Hold(this, InputHold.Stick);
            await Wait.While(() => Input.Action("Move").Direction.HasLength, HeldStickSeconds);
        }
        finally
        {
            hero.Input.Release(this);
            _isFishing = false;
            _isWet = false;
        }

        async Task PutAshore()
        {
            hero.Animator.InterruptToIdle();
            // A mission may have moved the hero meanwhile.
            if (playerProvider.Unit is { IsExist: true } now && Vector3.Distance(now.Body.Position, fell) < Drift)
                await repositioning.MoveToPositionAsync(new() { Position = land, Rotation = Quaternion.Look(way) }, alignCamera: true);
        }
    }
}
