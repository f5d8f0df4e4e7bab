namespace Korrin.Session;

/// Creates and removes the player's hero. There is never more than one.
public interface IPlayerFactory
{
    /// Creates the hero at the start position.
    void SpawnPlayer(IHeroSquadMember squadMember);

    /// Replaces the present hero, and keeps the speed.
    void RegeneratePlayer(IHeroSquadMember squadMember, Vector3 position, Quaternion rotation);
    void DestroyPlayer(bool resetCamera);
}

public sealed class PlayerFactory(
    IUnitFactory unitFactory,
    IPlayerProvider playerProvider,
    IUnitsDatabase unitsDatabase,
    EffectsPoolsManger effects,
    IHeroSquadConfiguration heroSquadConfiguration,
    ICameraManager cameraManager,
    IPlayerRepositioningService playerRepositioningService,
    IBotTargetsStorage botTargetsStorage,
    ICrashReportMetadataService crashReports,
    ICharacterProvider characterProvider,
    StrayWeapons strayWeapons
) : IPlayerFactory
{
    private static readonly UnitAttribute[] InitializationAttributes =
    [
        UnitAttributesUtility.Initialization,
        UnitAttributesUtility.JustSpawned,
    ];

    private CharacterId? _lastHero;

    public void SpawnPlayer(IHeroSquadMember squadMember)
    {
        var preset = unitsDatabase.Get(new(squadMember.CharacterId));
        DestroyPlayer(true);
        playerRepositioningService.GetSpawnPosition(out var position, out var rotation);
        Create(squadMember, preset, position, rotation).State.Attributes.TryApply(InitializationAttributes);
    }

    public void RegeneratePlayer(IHeroSquadMember squadMember, Vector3 position, Quaternion rotation)
    {
        // Find the preset first: without one the old hero stays.
        var preset = unitsDatabase.Get(new(squadMember.CharacterId));
        var velocity = Vector3.Zero;
        var effectPoint = position;
        if (playerProvider.Unit is { IsExist: true, Body: var body })
        {
            velocity = body.Velocity;
            if (!(body.Transform.Up - Vector3.Up).IsZero())
            {
                body.Forward = body.Forward.Flat;
                rotation = body.Transform.Rotation;
                effectPoint += Vector3.Up * (body.Height / 2);
            }
        }
        DestroyPlayer(false);
        var hero = Create(squadMember, preset, position, rotation).Body;
        hero.Velocity = velocity;
        effects.ShowOn(hero.Transform, heroSquadConfiguration.ChangeEffectId, effectPoint);
    }

    public void DestroyPlayer(bool resetCamera)
    {
        if (playerProvider.Unit is not { IsExist: true } player)
            return;
        botTargetsStorage.Remove(player);
        var health = player.Health.Normalize;
        player.CombatManager.InterruptAll();
        player.CombatManager.Clear();
        strayWeapons.LeaveBehind(player);
        player.Health.Normalize = health; // the hero may return in another outfit and keeps this health
        if (resetCamera)
        {
            cameraManager.SetCamera(CameraType.Static);
            cameraManager.CompleteCurrentBlend();
        }
        player.Body.CharacterController.IsOn = false; // the next hero appears in the same place and must not stand on this one
        player.Body.Transform.SceneObject.Destroy();
    }

    private IUnit Create(IHeroSquadMember squadMember, UnitPreset preset, Vector3 position, Quaternion rotation)
    {
        var player = unitFactory.SpawnPlayer(preset, position, rotation, squadMember.HealthNormalized.Value, squadMember.SkillEnergy.Value);
        player.Body.Transform.SceneObject.Add(new FigureRim { Strength = FigureRim.Hero });
        botTargetsStorage.Add(player);
        player.Equipment?.WandSlot.Equip();
        player.Equipment?.HatSlot.Equip();
        crashReports.LogPlayerStatus(Text(_lastHero), SkinOf(_lastHero), Text(squadMember.CharacterId), SkinOf(squadMember.CharacterId));
        _lastHero = squadMember.CharacterId;
        return player;

        string SkinOf(CharacterId? hero) => hero is null ? "" : Text(characterProvider.Get(hero).CurrentSkin);
        static string Text(object? id) => id?.ToString() ?? "";
    }
}
