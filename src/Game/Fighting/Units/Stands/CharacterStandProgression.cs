using Korrin.Common.Metagame.Configuration.Data.Progressions;
using R3;

namespace Korrin.Units;

/// The stand for heroes who join the player or offer to. Each hero has its own frame.
public interface ICharacterStandProgression
{
    ReadOnlyReactiveProperty<Sprite?> Picture { get; }
    void SetActive(bool state);
    void SetCharacterVisibility(bool state);
    void SetCharacter(UnitPreset unitPreset, Skin skin, CharacterSkinId skinId);

    void SetCircleMaterial(Material material);

    /// Plays the greeting of the new hero.
    void Greet();

    /// Shows skills one after the other, again and again, once the hero has said hello.
    void Play(params IReadOnlyList<SkillFilm> films);
}

public static class CharacterStandExtensions
{
    private static readonly NameId CircleColor = "Color";

    /// Shows a hero on a circle in the given colour.
    public static void Show(this ICharacterStandProgression stand, DressedHero hero, Color ink)
    {
        var circle = Assets.Load<Material>("Effects/Materials/Disc").Copy();
        circle.Values.Set(CircleColor, ink);
        stand.SetCircleMaterial(circle);
        stand.SetActive(true);
        stand.SetCharacter(hero.Preset, hero.Skin, hero.SkinId);
        stand.SetCharacterVisibility(true);
        stand.Greet();
    }

    public static void Hide(this ICharacterStandProgression stand)
    {
        stand.SetCharacterVisibility(false);
        stand.SetActive(false);
    }
}

public sealed class CharacterStandProgression : AbstractHeroStand, ICharacterStandProgression, INeedInitialize
{
    /// The poses of the heroes. Heroes without an entry use the first one.
    public IReadOnlyList<CharacterStandVisualConfig> CharacterStandVisualConfigs { get; init; } = [];

    /// The circle below the hero.
    public required Renderer CircleRenderer { get; init; }

    public void SetCharacterVisibility(bool state) => CharacterRoot.SceneObject.IsActive = state;

    public void SetCircleMaterial(Material material) => CircleRenderer.Materials = [material];

    public void SetCharacter(UnitPreset unitPreset, Skin skin, CharacterSkinId skinId)
    {
        CameraRotationRoot.LocalPlace = Place.Origin;
        var frame =
            CharacterStandVisualConfigs.FirstOrDefault(config => config.CharacterId.ToString() == unitPreset.Id.ToString())
            ?? CharacterStandVisualConfigs[0];
        PutUp(unitPreset, skin, skinId).Position += frame.PlayerOffset;
        CharacterRoot.Rotation = frame.PlayerRotation;
        StandCamera.FieldOfView = frame.CameraFOV;
    }
}
