/*
 * Gathers the preset and skin asset that a stand needs to show a hero, and registers the stands
 * with the container. HeroModels looks both up again at each call and keeps no result. BindStands
 * has three stands built from scene templates by Make, while for the reward stands it registers
 * only the factory that spawns them.
 */
namespace Korrin.Units;

/// What a stand needs to show a hero.
public sealed record DressedHero(UnitPreset Preset, Skin Skin, CharacterSkinId SkinId);

public sealed class HeroModels(
    IUnitsDatabase unitsDatabase,
    IAssetDatabase assetDatabase,
    ICharacterSkinSetProvider characterSkinSetProvider
)
{
    /// A hero in the present outfit.
    public DressedHero Of(Character hero) => Of(hero, hero.CurrentSkin!);

    /// A hero in another outfit.
    public DressedHero Of(Character hero, CharacterSkinId worn) =>
        new(
            unitsDatabase.Get(new(hero.Id)),
            assetDatabase.GetConfigAsset<Skin>(characterSkinSetProvider.Get().GetSkin(worn).SkinAssetId),
            worn
        );
}

public static class StandsBindingUtility
{
    public static void BindStands(Container container)
    {
        container.Bind<HeroModels>();
        container.Bind<SkillFilms>();
        container.Bind<ProgressionRewardUnitStandFactory>();
        container.Bind<UnitStand>().From(services => Make<UnitStand>(services, "World/Stands/UnitStand")).AtStart();
        container
            .Bind<CharacterStandProgression>()
            .From(services => Make<CharacterStandProgression>(services, "World/Stands/CharacterStandProgression"))
            .AtStart();
        container.Bind<StreetStage>().From(services => Make<StreetStage>(services, "World/Stands/StreetStage")).AtStart();
    }

    /// <summary>
    /// The template must carry a T, which is fetched from the active copy.
    /// CharacterStandProgression and StreetStage hide what they show again in Initialize.
    /// </summary>
    private static T Make<T>(Container services, string template)
        where T : SceneComponent
    {
        var stand = Assets.Load<SceneObject>(template).Copy(services: services);
        stand.KeepAcrossScenes();
        stand.IsActive = true;
        return stand.Get<T>();
    }
}
