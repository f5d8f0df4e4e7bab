using Korrin.Visuals;
using Newtonsoft.Json;
using static Korrin.Units.Animation.AnimatorEventsConfig;

namespace Korrin.Units;

/// A place in the city that is used as a stage. Positions are metres to the right of the named place, up and ahead of it.
public sealed record StreetSet
{
    public required string Place { get; init; }

    /// Degrees by which the stage is turned from the direction of the named place.
    public float Turn { get; init; }
    public Vector3 Eye { get; init; }
    public Vector3 Target { get; init; }

    /// The camera's field of view.
    public float Degrees { get; init; } = 42;
    public float Far { get; init; } = 2000;
    public Vector3 Hero { get; init; }

    /// Degrees from the direction of the stage.
    public float HeroHeading { get; init; } = 165;
    public Vector3 Dummy { get; init; }

    /// Metres that a hero may go before he is hidden by the window.
    public float Stride { get; init; } = 1.7f;

    /// The set that replaces this one while the player's own hero stands here, or while a mission uses this place. Otherwise a hero could
    /// appear twice.
    public string? Otherwise { get; init; }
}

/// Shows heroes in the street to a separate camera while the game is paused.
public sealed class StreetStage : SceneComponent, INeedInitialize
{
    private const float Before = 0.5f; // seconds before a skill or a pose
    private const float After = 1.3f; // seconds after a skill
    private const float BetweenPoses = 3.5f; // seconds
    private const float Pull = 0.35f; // seconds until a thread has pulled its target
    private const float Crowded = 45; // metres around the set within which people would be in the picture
    private const float Aside = 3; // metres around its middle that belong to a set
    private const float Leap = 1.7f; // metres of height
    private const float LightSeconds = 1.1f; // during which a light replaces the hero
    private const float ArmsLength = 1.1f; // metres
    private const float AboveHands = 0.25f; // metres
    private const float ThreadLength = 1.6f; // metres
    private const float Sole = 0.5f; // metres from the ground to an object's middle
    private const float Shot = 0.3f; // seconds until the thread holds
    private const float ThrowSpeed = 14; // metres a second: slower than in play, so that the throw is easy to see
    private const float ThrownOff = 3.5f; // metres that a victim flies
    private const float UsualShape = 16 / 9f; // the picture's width by its height for which the sets are arranged
    private const string BringsOut = "Enable";
    private const string PutsAway = "Disable";
    private static readonly EffectId Spark = new("hitEffect");

    private readonly CoroutineContainer _show = new();
    private readonly CoroutineContainer _carrying = new();
    private readonly CoroutineContainer _flight = new();
    private readonly List<EffectPoolableElement> _effectsHere = [];

    /// The animation events that will hide the objects that the present movement has shown.
    private readonly HashSet<string> _broughtOut = [];
    private IUnitAnimatorFactory _skins = null!;
    private WonHat _hat = null!;
    private IWebSpawner _webs = null!;
    private EffectsPoolsManger _effects = null!;
    private IPlayerProvider _players = null!;
    private StreetSet _set = null!;
    private IUnitAnimator? _hero;
    private IUnitAnimator? _dummy;
    private (CharacterSkinId? Outfit, EquipmentId? Hat) _worn;
    private DamageObject? _blow;
    private IWebRenderer? _thread;
    private SkillFilm? _film;
    private SimplePoolableElement? _thing;
    private Transform? _shield;

    public required SceneCamera Camera { get; init; }
    public required Transform HeroRoot { get; init; }
    public required Transform DummyRoot { get; init; }
    public required UnitPreset DummyPreset { get; init; }
    public required IReadOnlyDictionary<string, StreetSet> Sets { get; init; }

    /// Whether each skill that plays now was seen once.
    [JsonIgnore]
    public bool HasShownAll { get; private set; }

    public void Construct(IUnitAnimatorFactory skins, IWebSpawner webs, EffectsPoolsManger effects, IPlayerProvider players, WonHat hat)
    {
        _skins = skins;
        _webs = webs;
        _effects = effects;
        _players = players;
        _hat = hat;
    }

    public void Initialize() => SceneObject.IsActive = false;

    /// Shows this set until Close is called.
    public void Open(string set)
    {
        GoTo(Sets[set]);
        while (_set.Otherwise is { } other && (_players.IsPlayerNear(Transform.Position, Crowded) || IsTaken()))
            GoTo(Sets[other]);
        Aim(1);
        Camera.FieldOfView = _set.Degrees;
        Camera.Far = _set.Far;
        Camera.InSight = Transform.Position + Transform.Rotation * (_set.Hero + Vector3.Up);
        if (!SceneObject.IsActive)
            _effects.OnElementRetrieved += SetRealTime;
        SceneObject.IsActive = true;
    }

    private void GoTo(StreetSet set)
    {
        _set = set;
        var place = World.Places.Get(new(set.Place));
        Transform.Place = new(place.Position, place.Rotation * Quaternion.About(Vector3.Up, set.Turn));
    }

    /// Whether figures of a mission stand between the camera and the heroes.
    private bool IsTaken() =>
        Scenes.FindAll<Figure>().Exists(figure => figure.Find<StreetStage>(In.Parents) is null && IsBefore(figure.Transform.Position));

    private bool IsBefore(Vector3 position) =>
        Transform.ToLocal(position) is var at
        && MathF.Abs(at.X) < Aside
        && MathF.Abs(at.Y) < Aside
        && at.Z > _set.Eye.Z
        && at.Z < _set.Dummy.Z + ArmsLength;

    /// Whether other figures must not be visible at this position now.
    public bool KeepsFree(Vector3 position) => SceneObject.IsActive && IsBefore(position);

    /// Points the camera at a figure of the given relative size. A larger figure still takes up the same part of the picture.
    private void Aim(float size)
    {
        // In a narrower picture the camera steps aside, so that the hero keeps his place in it.
        var narrowness = 1 - Math.Min(Screen.Size.X / Screen.Size.Y / UsualShape, 1);
        var aside = Vector3.Right * ((_set.Hero.X - _set.Eye.X) * narrowness);
        Camera.Transform.LocalPlace = Place.Facing(_set.Hero + (_set.Eye + aside - _set.Hero) * size, _set.Target - _set.Eye);
    }

    public void Close()
    {
        _effects.OnElementRetrieved -= SetRealTime;
        _show.Stop();
        LetGo();
        ClearEffects();
        SceneObject.IsActive = false;
    }

    /// Shows a hero who repeats a movement now and then.
    public void Pose(DressedHero hero, AnimatorTriggerInfo movement)
    {
        PutUp(hero);
        _show.Start(Repeat(movement));
    }

    /// Shows a skill repeatedly. Without one the hero only stands there.
    public void Play(DressedHero hero, SkillFilm? film) => Play(hero, film is null ? [] : [film]);

    /// Shows skills one after the other, again and again, after a greeting.
    public void Play(DressedHero hero, IReadOnlyList<SkillFilm> films, AnimatorTriggerInfo? greeting = null)
    {
        PutUp(hero);
        HasShownAll = films.Count == 0;
        if (!HasShownAll)
            _show.Start(Show(films, greeting));
    }

    private void PutUp(DressedHero hero)
    {
        _show.Stop();
        LetGo();
        ClearEffects();
        Dress(hero);
        Prepare(null);
        HasShownAll = false;
    }

    /// Puts the hero back in place for a film, and the victim of the film's attack opposite.
    private void Prepare(SkillFilm? film)
    {
        _film = film;
        DummyRoot.SceneObject.IsActive = film is { IsBlow: true };
        if (film is { IsBlow: true } && _dummy is null)
            _dummy = Make(DummyPreset.Skin!, DummyRoot, null, DummyPreset);
        SetBack();
    }

    private void Dress(DressedHero hero)
    {
        if (_hero is not { IsExist: true } || _worn != (hero.SkinId, _hat.Id))
        {
            _hero?.SkinTransform?.SceneObject.Destroy();
            _hero = Make(hero.Skin, HeroRoot, hero.SkinId, hero.Preset);
            _hat.ShowOn(_hero, hero.Preset);
            _hero.AnimationEvent += Act;
            _broughtOut.Clear();
            _worn = (hero.SkinId, _hat.Id);
        }
        Aim(1 / hero.Preset.StandConfig.StandScale.Y);
    }

    private IUnitAnimator Make(Skin skin, Transform root, CharacterSkinId? skinId, UnitPreset preset)
    {
        var animator = _skins.CreateUnitAnimator(skin, root, skinId);
        AbstractHeroStand.MoveInRealTime(animator.SkinTransform!);
        animator.SkinTransform!.SceneObject.IsActive = true;
        animator.Visuals.DangerIndicator?.SceneObject.IsActive = false;
        animator.SetStyles(preset.BattleStyle, true);
        return animator;
    }

    private void SetBack()
    {
        ShowHero(true);
        foreach (var thing in _broughtOut.ToArray())
            _hero?.AnimatorEvent(thing);
        Put(HeroRoot, _hero, _set.Hero, _set.HeroHeading);
        Put(
            DummyRoot,
            _dummy,
            _film is { IsNear: true } ? _set.Hero + (_set.Dummy - _set.Hero).Normalized * ArmsLength : _set.Dummy,
            _set.HeroHeading + 180
        );

        static void Put(Transform root, IUnitAnimator? who, Vector3 at, float heading)
        {
            root.LocalPlace = new(at, Quaternion.About(Vector3.Up, heading));
            if (who?.SkinTransform is not { } skin)
                return;
            skin.LocalPlace = Place.Origin;
            who.InterruptToIdle();
        }
    }

    private Routine Repeat(AnimatorTriggerInfo movement)
    {
        while (true)
        {
            yield return Wait.RealSeconds(Before);
            yield return Wait.RealSeconds(_hero!.SetTrigger(movement) + BetweenPoses);
            SetBack();
        }
    }

    private Routine Show(IReadOnlyList<SkillFilm> films, AnimatorTriggerInfo? greeting)
    {
        if (greeting is { } hello)
        {
            yield return Wait.RealSeconds(Before);
            yield return Wait.RealSeconds(_hero!.SetTrigger(hello));
        }
        for (var next = 0; ; next = (next + 1) % films.Count)
        {
            var film = films[next];
            Prepare(film);
            yield return Wait.RealSeconds(Before);
            foreach (var beat in film.Beats)
            {
                _blow = beat.Blow;
                var seconds = film.Light is { } light ? TurnInto(light) : _hero!.SetTrigger(beat.Movement);
                if (film.HasThread && _thread is null)
                    Throw();
                if (film.IsWay)
                    yield return Wait.For(Travel(seconds, film.IsHigh ? Leap : 0, _set.Stride / film.Beats.Count));
                else
                    yield return Wait.RealSeconds(seconds);
                yield return Wait.While(() => _flight.IsPlaying);
                Land(); // a thrown unit, if no event of the animation has landed it
            }
            LetGo();
            if (film.Light is not null)
                ClearEffects();
            ShowHero(true);
            yield return Wait.RealSeconds(After);
            HasShownAll |= next == films.Count - 1;
        }
    }

    /// Replaces the hero by a moving light. Returns the seconds that it takes.
    private float TurnInto(EffectId light)
    {
        var effect = _effects.RetrieveElement<EffectPoolableElement>(light, effect => effect.Transform.Position = Chest(_hero!).Position);
        ShowHero(false);
        if (effect is not null)
            _carrying.Start(Lead(effect.Transform, effect.Transform.Position - HeroRoot.Position));
        return LightSeconds;
    }

    private Routine Lead(Transform thing, Vector3 above)
    {
        while (thing.IsAlive)
        {
            thing.Position = HeroRoot.Position + above;
            yield return Wait.Frame;
        }
    }

    private void ShowHero(bool isShown) => _hero?.SkinTransform?.SceneObject.IsActive = isShown;

    /// Moves the hero during a skill that leads to another place. In the game the skill itself does this.
    private Routine Travel(float seconds, float height, float length)
    {
        var start = HeroRoot.LocalPosition;
        var way = HeroRoot.LocalRotation * Vector3.Forward * length;
        for (var passed = 0f; passed < seconds; passed += Clock.RealDelta)
        {
            var share = passed / seconds;
            HeroRoot.LocalPosition = start + way * share + Vector3.Up * (height * 4 * share * (1 - share));
            yield return Wait.Frame;
        }
        HeroRoot.LocalPosition = start + way;
    }

    private void Act(string told)
    {
        if (told.StartsWith(BringsOut, StringComparison.Ordinal))
            _broughtOut.Add(PutsAway + told[BringsOut.Length..]);
        else
            _broughtOut.Remove(told);
        if (told == CHECK_FOR_HIT)
            Land();
        else if (told == PICKUP && Take() is { } thing)
            _carrying.Start(Carry(thing));
        else if (told == _film?.ThrownAt && Take() is { } thrown)
        {
            _carrying.Stop();
            if (thrown == _thing?.Transform)
                Unhook();
            _flight.Start(Fly(thrown));
        }
    }

    /// The object that the demonstration throws: the victim, or an object from its pool.
    private Transform? Take()
    {
        if (_film is { ThrowsVictim: true })
            return DummyRoot;
        if (_thing is not null || _film?.Thrown is not { } id || PoolsManager.Instance is not { } pools)
            return _thing?.Transform;
        _thing = pools.RetrieveElement<TriggeredPoolableElement>(id) ?? pools.RetrieveElement<SimplePoolableElement>(id);
        if (_thing is null)
            return null;
        SetParticlesRealTime(_thing, true);
        _shield = _film.Shield is { } bone ? _hero!.Bones.GetBone(bone) : null;
        _shield?.SceneObject.IsActive = false;
        _thing.Transform.Position = _shield?.Position ?? Hands();
        return _thing.Transform;
    }

    private Routine Carry(Transform thing)
    {
        while (thing.IsAlive)
        {
            thing.Position = Hands();
            if (thing == DummyRoot)
                Lay(thing);
            yield return Wait.Frame;
        }
    }

    private Routine Fly(Transform thing)
    {
        yield return Wait.For(
            FlyTo(thing, thing == DummyRoot ? Transform.ToWorld(_set.Dummy) + HeroRoot.Forward * ThrownOff : Chest(_dummy!).Position)
        );
        Land();
        if (_shield is not null)
            yield return Wait.For(FlyTo(thing, _hero!.Bones.GetBone(HumanBone.LeftHand).Position));
        PutAway();
    }

    private static Routine FlyTo(Transform thing, Vector3 end)
    {
        var start = thing.Position;
        var seconds = Vector3.Distance(start, end) / ThrowSpeed;
        for (var time = 0f; time < seconds && thing.IsAlive; time += Clock.RealDelta)
        {
            thing.Position = Vector3.Blend(start, end, time / seconds);
            yield return Wait.Frame;
        }
    }

    /// Places a figure across the hands that hold it up.
    private void Lay(Transform somebody)
    {
        somebody.Rotation = HeroRoot.Rotation * Quaternion.About(Vector3.Forward, 90);
        somebody.Position -= somebody.Up;
    }

    private Vector3 Hands() =>
        (_hero!.Bones.GetBone(HumanBone.LeftHand).Position + _hero.Bones.GetBone(HumanBone.RightHand).Position) / 2
        + Vector3.Up * AboveHands;

    private void PutAway()
    {
        if (_shield is { IsAlive: true } shield)
            shield.SceneObject.IsActive = true;
        _shield = null;
        if (_thing is { IsAlive: true } thing)
        {
            SetParticlesRealTime(thing, false);
            thing.ReturnToPool();
        }
        _thing = null;
    }

    private void Land()
    {
        if (_blow is not { } blow || _dummy is not { IsExist: true } dummy)
            return;
        _blow = null;
        if (blow.Reactions.Reactions.OfType<StunnReactionData>().FirstOrDefault()?.StunnAnimation is { ParameterName.Length: > 0 } stunned)
        {
            dummy.SetTrigger(stunned);
            if (_thread is not null)
                PullVictim();
        }
        else if (blow.HasAttribute(DamageAttributesUtility.KnockDown))
            dummy.SetTrigger("FallDown", 0);
        else
            dummy.TakeHit(blow.Effects.HitAnimationIndex);
        _effects.RetrieveElement<EffectPoolableElement>(Spark, effect => effect.Transform.Position = Chest(dummy).Position);
    }

    /// Makes the effects of a movement or an attack run in real time, because the game is paused.
    private void SetRealTime(AbstractPoolableElement element)
    {
        if (element is not EffectPoolableElement effect)
            return;
        SetRealTime(effect, true);
        if (!_effectsHere.Contains(effect))
            _effectsHere.Add(effect);
    }

    /// Removes effects that would otherwise remain visible until the game continues.
    private void ClearEffects()
    {
        foreach (var effect in _effectsHere)
        {
            if (!effect.IsAlive)
                continue;
            if (effect.Slot >= 0)
                effect.ReturnElement();
            SetRealTime(effect, false);
        }
        _effectsHere.Clear();
    }

    private static void SetRealTime(EffectPoolableElement effect, bool isRealTime)
    {
        effect.UseRealTime = isRealTime;
        SetParticlesRealTime(effect, isRealTime);
    }

    private static void SetParticlesRealTime(AbstractPoolableElement element, bool isRealTime)
    {
        foreach (var particles in element.FindAll<ParticleEffect>(In.AllChildren))
            particles.UsesRealTime = isRealTime;
    }

    /// Pulls the victim within the hero's reach.
    private void PullVictim()
    {
        var away = DummyRoot.LocalPosition - HeroRoot.LocalPosition;
        Tween.MoveLocal(DummyRoot, HeroRoot.LocalPosition + away.Normalized * ArmsLength, Pull).With(Ease.QuadIn).InRealTime();
    }

    private void Throw()
    {
        _thread = _webs.Spawn();
        if (_thread is MathWeb web)
            web.UsesRealTime = true;
        var thing = Take();
        if (thing is not null)
            _carrying.Start(Whirl(thing));
        _thread.Shoot(_hero!.Bones.GetBone(HumanBone.RightHand), thing ?? Chest(_dummy!));
    }

    /// Places an object beside the hero, then moves it round with the hand that holds its thread.
    private Routine Whirl(Transform thing)
    {
        var start = HeroRoot.Position - HeroRoot.Right * ThreadLength + Vector3.Up * Sole;
        for (var time = 0f; thing.IsAlive; time += Clock.RealDelta)
        {
            var hand = _hero!.Bones.GetBone(HumanBone.RightHand).Position;
            var way = (hand - HeroRoot.Position).Flat.Normalized * ThreadLength;
            thing.Position = Vector3.Lerp(
                start,
                HeroRoot.Position + way with { Y = hand.Y - HeroRoot.Position.Y },
                ((time - Shot) / Pull).Clamped01
            );
            yield return Wait.Frame;
        }
    }

    private void Unhook()
    {
        if (_thread is not null)
            _webs.Destroy(_thread);
        _thread = null;
    }

    private void LetGo()
    {
        Unhook();
        _carrying.Stop();
        _flight.Stop();
        PutAway();
    }

    private static Transform Chest(IUnitAnimator who) => who.Bones.GetBone(HumanBone.Chest) ?? who.SkinTransform!;
}
