using Newtonsoft.Json;
using R3;

namespace Korrin.Units;

/// The stand of the heroes' window.
public interface IUnitStand
{
    ReadOnlyReactiveProperty<Sprite?> Picture { get; }

    /// The visible share of the hero, from 0 to 1. The rest is dark.
    ReadOnlyReactiveProperty<float> Percent { get; }
    void SetActive(bool state);
    void SetCharacterVisibility(bool state);

    /// Shows a hero; without a preset only the rotation is reset.
    void SetCharacter(UnitPreset? unitPreset, Skin skin, CharacterSkinId skinId);

    /// Plays the hero's greeting.
    void Greet();

    /// Shows skills one after the other.
    void Play(params IReadOnlyList<SkillFilm> films);

    /// Degrees.
    void RotateCharacter(float angle);
    void ResetRotation();
    void SetHaloVisibility(bool state);
    void SetCharacterScale(Vector3 scale);
    void SetCharacterPosition(Vector3 position);

    /// Changes the background: the one for heroes that the player does not have yet, or the normal one.
    void SetProgressionPreset(bool value);

    /// Sets the visible part of the hero in percent at once.
    void SetBlackoutPercent(float percent);

    /// Sets the visible part in percent after a short delay, so that the player notices the change.
    void SetNextPercent(float nextPercentValue);
}

public sealed class UnitStand : AbstractHeroStand, IUnitStand, INeedInitialize
{
    private const float AnimationDuration = 1;
    private static readonly Vector3 OutOfSight = new(0, 0, 100);

    private readonly CoroutineContainer _animation = new();
    private readonly ReactiveProperty<float> _percent = new(1);

    /// The glow behind the hero.
    public required SceneObject Halo { get; init; }

    /// The background for heroes that the player does not have yet.
    public required SceneObject ProgressionCanvas { get; init; }

    /// The objects that are hidden while that background is shown.
    public IReadOnlyList<SceneObject> ElementsToDeactivate { get; init; } = [];

    [JsonIgnore]
    public ReadOnlyReactiveProperty<float> Percent => _percent;

    public override void SetActive(bool state)
    {
        if (!state)
            StopPlaying();
        base.SetActive(state);
    }

    public void SetCharacterVisibility(bool state)
    {
        CharacterRoot.LocalPosition = state ? Vector3.Zero : OutOfSight;
        SetHaloVisibility(state);
    }

    public void SetHaloVisibility(bool state) => Halo.IsActive = state;

    public void SetProgressionPreset(bool value)
    {
        ProgressionCanvas.IsActive = value;
        ElementsToDeactivate.SetActive(!value);
        SetHaloVisibility(!value);
    }

    public void SetCharacter(UnitPreset? unitPreset, Skin skin, CharacterSkinId skinId)
    {
        ResetRotation();
        if (unitPreset is null)
            return;
        _animation.Stop();
        _percent.Value = 1;
        PutUp(unitPreset, skin, skinId);
    }

    public void RotateCharacter(float angle) =>
        CameraRotationRoot.LocalRotation *= Quaternion.CreateFromAxisAngle(Vector3.UnitY, float.Radians(angle));

    public void ResetRotation() => CameraRotationRoot.Rotation = Quaternion.Identity;

    public void SetCharacterScale(Vector3 scale) => CharacterRoot.LocalScale = scale;

    public void SetCharacterPosition(Vector3 position) => CharacterRoot.LocalPosition = position;

    public void SetBlackoutPercent(float percent)
    {
        _animation.Stop();
        _percent.Value = percent / 100;
    }

    public void SetNextPercent(float nextPercentValue) => _animation.Start(Fill(nextPercentValue / 100));

    protected override void OnGone() => _animation.Stop();

    private Routine Fill(float target)
    {
        yield return Wait.RealSeconds(AnimationDuration);
        var start = _percent.Value;
        for (var elapsed = 0f; elapsed < AnimationDuration; )
        {
            elapsed = MathF.Min(elapsed + Clock.RealDelta, AnimationDuration);
            _percent.Value = float.Lerp(start, target, elapsed / AnimationDuration);
            yield return Wait.Frame;
        }
    }
}
