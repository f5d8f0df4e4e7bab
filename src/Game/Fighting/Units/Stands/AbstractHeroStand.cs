using Korrin.Visuals;
using Newtonsoft.Json;
using R3;

namespace Korrin.Units;

/// A hero before a camera of their own, far above the city. Costs something only while it is switched on.
public abstract class AbstractHeroStand : SceneComponent
{
    private static readonly AnimatorTriggerInfo Greeting = new("Win");

    /// Real seconds.
    private const float BetweenFilms = 1.2f;

    private readonly ReactiveProperty<Sprite?> _picture = new();
    private readonly CoroutineContainer _film = new();
    private IUnitAnimatorFactory _unitAnimatorFactory = null!;
    private WonHat? _hat;
    private IUnitAnimator? _animator;
    private Sprite _sprite = null!;
    private bool _isAboutToGreet;

    /// Real time at which the hero has said hello.
    private double _greetsUntil;

    /// Who has no head yet to put a hat on: bodies are made when they are first to be seen.
    private UnitPreset? _undressed;

    public required SceneCamera StandCamera { get; init; }
    public required Transform CameraRotationRoot { get; init; }
    public required Transform CharacterRoot { get; init; }

    /// Pixels from the lower edge of its picture to the upper one.
    public int PictureSize { get; init; } = 1024;

    /// How wide it is for its height. Arms and blades may need more room at the sides.
    public float PictureShape { get; init; } = 1;

    /// How the arms are held.
    public int WeaponStyle { get; init; }

    /// What the camera sees; none while the hero is still being made.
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

    /// Lets the hero say hello as soon as they can be seen.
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

    /// Lets the hero show skills one after the other, again and again, as soon as they can be seen.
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

    /// Lets somebody move while the game stands still.
    internal static void MoveInRealTime(Transform model)
    {
        model.Get<Animator>().UsesRealTime = true;
        foreach (var trail in model.FindAll<Trail>(In.AllChildren))
            trail.UsesRealTime = true;
    }

    /// Puts a hero in the place of who stood there.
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
