using Korrin.Visuals;
using Newtonsoft.Json;
using R3;

namespace Korrin.Units;

/// Shows a hero to a separate camera, far above the city. It only needs resources while it is switched on.
public abstract class AbstractHeroStand : SceneComponent
{
    private static readonly AnimatorTriggerInfo Greeting = new("Win");

    /// Real seconds before each skill.
    private const float BetweenFilms = 1.2f;

    private readonly ReactiveProperty<Sprite?> _picture = new();
    private readonly CoroutineContainer _film = new();
    private IUnitAnimatorFactory _unitAnimatorFactory = null!;
    private WonHat? _hat;
    private IUnitAnimator? _animator;
    private Sprite _sprite = null!;
    private bool _isAboutToGreet;

    /// Real time at which the hero's greeting ends.
    private double _greetsUntil;

    /// The hero that still needs its hat. The body is created when it first becomes visible, and has no head before.
    private UnitPreset? _undressed;

    public required SceneCamera StandCamera { get; init; }
    public required Transform CameraRotationRoot { get; init; }
    public required Transform CharacterRoot { get; init; }

    /// The height of the picture in pixels.
    public int PictureSize { get; init; } = 1024;

    /// Width ÷ height of the picture. Arms and blades may need more room at the sides.
    public float PictureShape { get; init; } = 1;

    /// The pose of the arms.
    public int WeaponStyle { get; init; }

    /// The camera's picture; null until the hero is created.
    [JsonIgnore]
    public ReadOnlyReactiveProperty<Sprite?> Picture => _picture;

    public void Construct(IUnitAnimatorFactory unitAnimatorFactory, WonHat? hat = null)
    {
        _unitAnimatorFactory = unitAnimatorFactory;
        _hat = hat;
        DrawInto(new((int)(PictureSize * PictureShape), PictureSize));
    }

    public void Initialize() => SetActive(false);

    public virtual void SetActive(bool state)
    {
        StandCamera.SceneObject.IsActive = CharacterRoot.SceneObject.IsActive = state;
        Dress();
    }

    /// Plays the greeting as soon as the hero is visible.
    public void Greet()
    {
        _isAboutToGreet = _picture.Value is null;
        if (!_isAboutToGreet)
            _greetsUntil = Clock.RealNow + _animator!.SetTrigger(Greeting);
    }

    protected void DrawInto(CameraTexture texture)
    {
        StandCamera.Target = texture;
        _sprite = new() { Texture = texture };
    }

    /// Shows skills one after the other, repeatedly, as soon as the hero is visible.
    public void Play(params IReadOnlyList<SkillFilm> films)
    {
        if (films.Count > 0)
            _film.Start(Repeat(films));
    }

    protected void StopPlaying() => _film.Stop();

    protected override void OnDisabled() => _film.Stop();

    private Routine Repeat(IReadOnlyList<SkillFilm> films)
    {
        for (var next = 0; ; next = (next + 1) % films.Count)
        {
            yield return Wait.While(() => _picture.Value is null || Clock.RealNow < _greetsUntil);
            yield return Wait.RealSeconds(BetweenFilms);
            foreach (var beat in films[next].Beats)
                yield return Wait.RealSeconds(_animator!.SetTrigger(beat.Movement));
        }
    }

    /// Makes the animations run while the game is paused.
    internal static void MoveInRealTime(Transform model)
    {
        model.Get<Animator>().UsesRealTime = true;
        foreach (var trail in model.FindAll<Trail>(In.AllChildren))
            trail.UsesRealTime = true;
    }

    /// Replaces the hero on the stand.
    protected Transform PutUp(UnitPreset unitPreset, Skin skin, CharacterSkinId skinId)
    {
        _film.Stop();
        var old = _animator?.SkinTransform;
        _animator?.Clear();
        _picture.Value = null;
        _isAboutToGreet = false;

        _animator = _unitAnimatorFactory.CreateUnitAnimator(skin, CharacterRoot, skinId);
        var config = unitPreset.StandConfig;
        _animator.SetStyles(new(config.Idle, [.. unitPreset.IdleRelaxSpecial], WeaponStyle, UnitAnimationStyleType.Battle), true);
        _animator.Visuals.DangerIndicator?.SceneObject.IsActive = false;

        var model = _animator.SkinTransform!;
        model.LocalScale = config.StandScale;
        model.LocalPosition = config.StandPosition;
        model.LocalAngles = config.StandRotation;
        MoveInRealTime(model);
        model.SceneObject.IsActive = true;
        _undressed = unitPreset;
        Dress();
        old?.SceneObject.Destroy();

        var figure = model.Get<Figure>();
        if (figure.IsShown)
            Show();
        else
            figure.Shown += Show;
        return model;

        void Show()
        {
            if (_animator?.SkinTransform != model)
                return;
            _picture.Value = _sprite;
            if (_isAboutToGreet)
                Greet();
        }
    }

    private void Dress()
    {
        if (_undressed is not { } hero || !CharacterRoot.SceneObject.IsActiveInScene)
            return;
        _undressed = null;
        _hat?.ShowOn(_animator!, hero);
        foreach (var part in _animator!.SkinTransform!.FindAll<Transform>(In.AllChildren))
            part.SceneObject.Layer = UnitUtils.PlayerLayer;
    }
}
