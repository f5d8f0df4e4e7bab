using System.Diagnostics.CodeAnalysis;
using static Korrin.Units.CoreUnit.UnitAttributesUtility;

namespace Korrin.Units.CoreUnit;

/// Helpers for all units. This part contains layers, attributes, threat and lifetime.
public static partial class UnitUtils
{
    /// The threat at the start of an attack. At the hit it is 1.
    public const float MinimalThreat = 0.4f;

    /// Metres above the ground up to which a jump counts as a hop.
    private const float HopHeight = 6;

    /// Metres a second. A faster jump does not count as a hop.
    private const float TravelSpeed = 20;
    private static readonly UnitAttribute[] WaysThroughAir = [FloatInAir, GlidingInAir, WebSwinging];

    public const string FloorTag = "Floor";
    public const string UnWalkableTag = "Unwalkable";
    public const string InvisibleBarrierTag = "InvisibleBarrier";
    private const string CaughtSoundKey = "BlockFist";

    public static readonly Layer DefaultLayer = Layer.Named("Default");
    public static readonly Layer WeaponLayer = Layer.Named("WeaponBody");
    public static readonly Layer SkillLayer = Layer.Named("SkillUsing");
    public static readonly Layer PlayerLayer = Layer.Named("Player");
    public static readonly Layer EnemyLayer = Layer.Named("Enemy");
    public static readonly Layer EnemyTriggerLayer = Layer.Named("EnemyTrigger");
    public static readonly Layer StageLayer = Layer.Named("stage");
    public static readonly Layer EnvironmentLayer = Layer.Named("Environment");
    public static readonly Layer EnvironmentDecorLayer = Layer.Named("EnvironmentDecor");
    public static readonly Layer AreaLayer = Layer.Named("AreaCollider");
    public static readonly Layer ProjectileLayer = Layer.Named("Projectile");
    public static readonly Layer IgnoreRaycastLayer = Layer.Named("Ignore Raycast");
    public static readonly Layer OutOfStageLayer = Layer.Named("OutOfStage");
    public static readonly Layer TransparentUnitLayer = Layer.Named("TransparentUnit");
    public static readonly Layer CarObjectLayer = Layer.Named("Car");
    public static readonly Layer CarStopSignalLayer = Layer.Named("CarStopSignal");
    public static readonly Layer EnemyDetectableObjectLayer = Layer.Named("EnemyDetectableObject");
    public static readonly Layer WebInteractionLayer = Layer.Named("WebInteraction");
    public static readonly Layer DistrictLockerDamageSurfaceLayer = Layer.Named("DistrictLockerDamageSurface");
    public static readonly Layer LootBoxLayer = Layer.Named("LootBox");

    /// The layer of weak spots: places beside a unit's body where it can be hit. Only attacks collide with it.
    public static readonly Layer WeakSpotLayer = Layer.Named("WeakSpot");

    /// The layer of eaves. They carry heroes who come from above, and nothing else collides with them.
    public static readonly Layer EavesLayer = Layer.Named("Eaves");
    public static readonly Layer DestroyableObjectLayer = Layer.Named("DestroyableObject");

    public static List<string> EnvironmentLayers => [EnvironmentLayer.Name, StageLayer.Name, AreaLayer.Name];

    public static void UseSkillLayer(this IUnit unit) => PutOn(unit, SkillLayer);

    /// Puts the unit where other units pass through it.
    public static void UseTransparentLayer(this IUnit unit) => PutOn(unit, TransparentUnitLayer);

    public static void UseProjectileLayer(this IUnit unit) => PutOn(unit, ProjectileLayer);

    public static void UseIgnoreRaycastLayer(this IUnit unit) => PutOn(unit, IgnoreRaycastLayer);

    /// Puts the unit where everything passes through it.
    public static void UseOutOfStageLayer(this IUnit unit) => PutOn(unit, OutOfStageLayer);

    public static void RestoreLayer(this IUnit unit)
    {
        if (unit.IsExist)
            unit.Body.RestoreLayer(unit.Team);
    }

    public static void RestoreLayer(this IUnitBody unitBody, UnitTeam team) =>
        unitBody.Transform.SceneObject.Layer = team == UnitTeam.Enemy ? EnemyLayer : PlayerLayer;

    public static TriggerCollisionDetector AddTriggerDetector(this IUnit unit, string detectorName)
    {
        var detector = new SceneObject(detectorName, unit.Body.Transform).Add(new TriggerCollisionDetector());
        detector.Initialize();
        detector.SetLayer(EnvironmentDecorLayer);
        return detector;
    }

    public static bool HasAttribute(this IUnit unit, UnitAttribute attribute) => unit.State.Attributes.Has(attribute);

    public static bool HasAnyAttribute(this IUnit unit, IReadOnlyList<UnitAttribute> attributes) =>
        unit.State.Attributes.HasAny(attributes);

    /// Lets the player see and hear that a blow has landed and does nothing.
    public static void ShowCaughtBlow(this IUnit unit)
    {
        unit.Animator.Effects.ShowEffect(unit.Animator.Effects.DefendEffectId, unit.Animator.Bones.GetBone(HumanBone.Chest).Position);
        GlobalAudioPlayer.PlaySFXAtPosition(CaughtSoundKey, unit.Body.Position);
    }

    public static void MadeInvulnerable(this IUnit unit) => unit.State.Attributes.TryApply(Invulnerable);

    public static void MadeNonInvulnerable(this IUnit unit) => unit.State.Attributes.TryRemove(Invulnerable);

    /// Applies the attributes from the unit's passive skills again. Enemies lose these skills when they die.
    public static void RestorePassiveSkillAttributes(this IUnit unit) =>
        unit.State.Attributes.TryApply([
            .. unit
                .Stats.Preset.Skills.PassiveSkills.OfType<AddAttributesModel>()
                .SelectMany(skill => skill.Attributes)
                .Where(attribute => !unit.HasAttribute(attribute)),
        ]);

    public static bool IsPlayer([NotNullWhen(true)] this IUnit? unit) => unit?.Team == UnitTeam.Player;

    public static CameraType GetCameraType(this IUnit unit)
    {
        if (unit.HasAttribute(IsOnVehicle))
            return CameraType.CarCamera;
        if (unit.HasAttribute(Indoor))
            return CameraType.Indoor;
        return unit.State.InBattle.CurrentValue ? CameraType.Battle : CameraType.Game;
    }

    /// Whether the unit is on the ground, or only makes a short hop. Its companions then stay on the ground.
    public static bool StaysOnGround(this IUnit unit) =>
        unit.State.IsOnGround
        || unit.HasAttribute(Crouch) // the unit crouches after a long fall
        || unit.Body.Velocity.Flat.Length() < TravelSpeed
            && !Array.Exists(WaysThroughAir, unit.HasAttribute)
            && Ground.TryFind(unit.Body.Position, 0, HopHeight, out _);

    /// Equips the chosen broom, otherwise the spare one.
    public static void TakeBroom(this IUnit unit, EquipmentId? spare)
    {
        if (unit.Equipment?.BroomSlot is not { } slot || !string.IsNullOrEmpty(slot.CurrentEquipmentId))
            return;
        slot.Equip();
        if (string.IsNullOrEmpty(slot.CurrentEquipmentId))
            slot.TryEquip(spare);
    }

    /// The name of the mount, for analytics.
    public static string GetSelectedMount(this IUnit? unit)
    {
        if (unit is null)
            return "none";
        var ridden = unit.State.FloatInAir
            ? unit.Equipment?.BroomSlot.CurrentEquipmentId?.ToString()
            : unit.State.SelectedMount?.ToString();
        return ridden ?? "none";
    }

    /// Shows the progress of an attack: 0 at its start, 1 at the hit. Higher values are possible.
    public static void SetAttackThreatProgress(this IUnit unit, float attackProgress) =>
        unit.State.SetThreat(MinimalThreat + (1 - MinimalThreat) * attackProgress);

    /// Sets the threat by distance: the minimum at the first distance, the full threat at the second.
    public static void SetDistanceThreat(this IUnit unit, float distanceToTarget, Vector2 minMaxThreatDistance)
    {
        var far = minMaxThreatDistance.X;
        var near = minMaxThreatDistance.Y;
        var share =
            minMaxThreatDistance.IsBetween(distanceToTarget) ? float.Share(far, near, distanceToTarget)
            : distanceToTarget < near ? 1
            : 0;
        unit.SetAttackThreatProgress(far == near ? 0 : share);
    }

    /// Plays an attack animation and shows its progress as a threat.
    public static Routine StartThreatAnimation(
        this IUnit unit,
        AnimatorTriggerInfo attackTrigger,
        Func<bool>? stopThreatGeneration,
        float threatScale = 1,
        float baseThreat = 0,
        float triggerDurationModifier = 1
    )
    {
        var durationAfterHit = unit.Animator.Driver.GetDurationAfterHit(attackTrigger);
        var duration = unit.Animator.SetTrigger(attackTrigger) * triggerDurationModifier;
        var timeToHit = duration - durationAfterHit;

        for (var elapsed = 0f; elapsed < duration; )
        {
            elapsed += Clock.Delta;
            if (stopThreatGeneration?.Invoke() == true)
                unit.State.ResetThreat();
            else
                unit.SetAttackThreatProgress(baseThreat + threatScale * (elapsed / timeToHit * (1 - baseThreat)));
            yield return Wait.Frame;
        }
    }

    /// Plays an animation and ends with it.
    public static Routine StartTrigger(this IUnit unit, AnimatorTriggerInfo trigger)
    {
        yield return Wait.Seconds(unit.Animator.SetTrigger(trigger));
    }

    /// Removes a spawned enemy from the scene.
    public static void DestroyUnit(this IUnit enemy)
    {
        enemy.CombatManager?.Clear();
        if (enemy.Body.Transform.Find<EnemyController>() is { } mind)
            mind.EnableAI = false;
        enemy.Body.Transform.SceneObject.IsActive = false;
        enemy.Weapons?.CleanDroppedWeapon();
        enemy.Body.Destroy();
    }

    public static IEnumerable<Renderer> GetActiveUnitLOD0MeshRenderers(this IUnit unit) =>
        !unit.IsExist
            ? []
            : unit.Animator.Visuals.SelectedSkinMeshes.Where(mesh =>
                mesh.SceneObject.IsActive && mesh.Find<SkipMeshForCameraEffect>() is null
            );

    public static void AddMaterialToMeshRenderers(IEnumerable<Renderer> meshRenderers, Material material)
    {
        foreach (var mesh in meshRenderers)
            mesh.Materials = [.. mesh.Materials, material];
    }

    /// Removes this material only. Materials that were added later stay.
    public static void RemoveMaterial(IEnumerable<Renderer> meshRenderers, Material material)
    {
        foreach (var mesh in meshRenderers)
            if (mesh.IsAlive)
                mesh.Materials = [.. mesh.Materials.Where(worn => worn != material)];
    }

    public static void DrawRay(this IUnit unit, Vector3 direction, Color color, float duration = 0) =>
        Graphics.DrawLine(unit.Body.Position, unit.Body.Position + direction, color, duration);

    private static void PutOn(IUnit unit, Layer layer)
    {
        if (unit.IsExist)
            unit.Body.Transform.SceneObject.Layer = layer;
    }

    /// Places a unit upright at another position. A climbing unit would otherwise lie on the floor there and treat it as its wall. A rider
    /// gets off at once and does not stay a part of the mount.
    public static void SetDown(this IUnit unit, Place place)
    {
        unit.State.SetSelectedMount(null);
        unit.State.Mount?.Disable();
        if (unit.State.IsClimbing)
            unit.LetGoOfWall();
        unit.Body.MoveAnimatorToBody();
        unit.Body.Transform.Place = place;
    }

    /// Stops a unit. The hover state keeps a velocity of its own, which must be reset as well.
    public static void StandStill(this IUnit unit)
    {
        if (unit.Movement.MovementStateMachine?.CurrentState is FloatInAirMovementState hover)
            hover.ResetVelocity();
        else
            unit.Body.Velocity = Vector3.Zero;
    }
}
