namespace Korrin.Units.CoreUnit;

/// The attributes that code knows. Documents may name others.
public static class UnitAttributesUtility
{
    public static readonly UnitAttribute Dying = new("Dying");

    /// Applied by a fatal hit before the health is subtracted. `Dying` follows.
    public static readonly UnitAttribute StartDying = new("StartDying");
    public static readonly UnitAttribute Invulnerable = new("Invulnerable");
    public static readonly UnitAttribute Evading = new("Evading");

    /// Applied while a finishing move runs.
    public static readonly UnitAttribute Finishing = new("Finishing");
    public static readonly UnitAttribute Moving = new("Moving");
    public static readonly UnitAttribute UsingSkill = new("UsingSkill");

    /// Applied during reactions to hits, and while a skill pulls the unit.
    public static readonly UnitAttribute TakingDamage = new("TakingDamage");
    public static readonly UnitAttribute PreparingToJump = new("PreparingToJump");
    public static readonly UnitAttribute Dead = new("Dead");
    public static readonly UnitAttribute Stunned = new("Stunned");
    public static readonly UnitAttribute InAir = new("InAir");

    /// The unit lies on the ground.
    public static readonly UnitAttribute Laying = new("Laying");
    public static readonly UnitAttribute StandingUp = new("StandingUp");

    /// Applied from the hit to the highest point of the flight.
    public static readonly UnitAttribute ThrownOff = new("ThrownOff");
    public static readonly UnitAttribute FlyingUp = new("FlyingUp");
    public static readonly UnitAttribute FlyingDown = new("FlyingDown");
    public static readonly UnitAttribute LaunchingUp = new("LaunchingUp");

    /// The unit can move although a skill is running.
    public static readonly UnitAttribute ForceMoving = new("ForceMoving");
    public static readonly UnitAttribute ForceStopMovement = new("ForceStopMovement");
    public static readonly UnitAttribute IgnoreDropWeapon = new("IgnoreDropWeapon");
    public static readonly UnitAttribute EquippedWeapon = new("EquippedWeapon");

    /// Has no effect: no code applies it.
    public static readonly UnitAttribute MovingToWall = new("MovingToWall");

    /// Has no effect. `IUnit.CanUseSkill` tells whether a unit can use skills.
    public static readonly UnitAttribute CanUseSkill = new("CanUseSkill");

    /// Applied while the player moves the stick or the movement keys.
    public static readonly UnitAttribute ControlledByJoystick = new("ControlledByJoystick");

    /// Has no effect: no code applies it.
    public static readonly UnitAttribute ReloadWeapon = new("ReloadWeapon");

    /// Has no effect: no code reads it.
    public static readonly UnitAttribute Waiting = new("Waiting");

    /// A hit does not take the attack token away from the unit.
    public static readonly UnitAttribute IgnoreTokenReturnOnHit = new("IgnoreTokenReturnOnHit");
    public static readonly UnitAttribute CanAutoMeleeBlock = new("CanAutoMeleeBlock");
    public static readonly UnitAttribute MeleeBlocking = new("MeleeBlocking");
    public static readonly UnitAttribute UsingBaseAttack = new("UsingBaseAttack");

    /// Applied while an enemy or a companion comes into the scene.
    public static readonly UnitAttribute Spawning = new("Spawning");
    public static readonly UnitAttribute EquippedMeleeWeapon = new("EquippedMeleeWeapon");
    public static readonly UnitAttribute EquippedRangeWeapon = new("EquippedRangeWeapon");

    /// Applied while the unit climbs, or starts to.
    public static readonly UnitAttribute FacingToWall = new("FacingToWall");
    public static readonly UnitAttribute Climbing = new("Climbing");
    public static readonly UnitAttribute BeginClimbing = new("BeginClimbing");
    public static readonly UnitAttribute Invisible = new("Invisible");

    /// The unit is shown transparent.
    public static readonly UnitAttribute Ghost = new("Ghost");
    public static readonly UnitAttribute OnPillar = new("OnPillar");
    public static readonly UnitAttribute Crouch = new("Crouch");

    /// Applied during a leap over an obstacle with a hand on it.
    public static readonly UnitAttribute Vaulting = new("Vaulting");
    public static readonly UnitAttribute Falling = new("Falling");
    public static readonly UnitAttribute Landing = new("Landing");
    public static readonly UnitAttribute PlayingWebJumpAnimation = new("IsPlayingWebJumpAnimation");
    public static readonly UnitAttribute PlayingJumpAnimation = new("IsPlayingJumpAnimation");
    public static readonly UnitAttribute WallRunning = new("WallRunning");
    public static readonly UnitAttribute WallRunningDisabled = new("WallRunningDisabled");
    public static readonly UnitAttribute BeginWallRunning = new("BeginWallRunning");
    public static readonly UnitAttribute BlockAirControls = new("BlockAirControls");

    /// Applied to all enemies, but not to companions.
    public static readonly UnitAttribute IsBot = new("IsBot");
    public static readonly UnitAttribute BeginWallRunningFromGround = new("BeginWallRunningFromGround");
    public static readonly UnitAttribute BackflipStarted = new("BackflipStarted");
    public static readonly UnitAttribute Jump = new("Jump");
    public static readonly UnitAttribute CinematicPlaying = new("CinematicPlaying");

    /// Has no effect: no code reads it.
    public static readonly UnitAttribute HasCustomScenarioBehaviour = new("HasCustomScenarioBehaviour");
    public static readonly UnitAttribute RestoreUnitLayerOnGroundHit = new("RestoreUnitLayerOnGroundHit");
    public static readonly UnitAttribute InBattle = new("InBattle");
    public static readonly UnitAttribute Talking = new("Talking");

    /// Applied to an enemy in a fight, until it dies or walks back to its place. It remains for a while after the target was beaten or lost.
    public static readonly UnitAttribute HasAgro = new("HasAgro");
    public static readonly UnitAttribute FloatInAir = new("FloatInAir");

    /// Applied to a new hero until the hero stands on the ground.
    public static readonly UnitAttribute Initialization = new("Initialization");

    /// Applied to a hero who has just arrived, until the first step or skill. Enemies ignore the hero until then.
    public static readonly UnitAttribute JustSpawned = new("JustSpawned");
    public static readonly UnitAttribute Boss = new("Boss");
    public static readonly UnitAttribute WeakSpotOpen = new("WeakSpotOpen");

    /// Counts like `InBattle`. At present only tests apply it.
    public static readonly UnitAttribute ForceInBattle = new("ForceInBattle");

    /// Applied to the hero during a delivery mission.
    public static readonly UnitAttribute InDelivery = new("InDelivery");
    public static readonly UnitAttribute RunAccelerationReady = new("RunAccelerationReady");
    public static readonly UnitAttribute WallHanging = new("WallHanging");
    public static readonly UnitAttribute WallHangingBlocked = new("WallHangingBlocked");
    public static readonly UnitAttribute WebSwinging = new("WebSwinging");
    public static readonly UnitAttribute BlockRunAnimation = new("BlockRunAnimation");
    public static readonly UnitAttribute WallRunningJump = new("WallRunningJump");
    public static readonly UnitAttribute DisableSkills = new("DisableSkills");
    public static readonly UnitAttribute GlidingInAir = new("GlidingInAir");
    public static readonly UnitAttribute BrassKnuckles = new("BrassKnuckles");
    public static readonly UnitAttribute BannedTechnique = new("BannedTechnique");

    /// Allies cannot give the unit their shield.
    public static readonly UnitAttribute IgnoreShield = new("IgnoreShield");
    public static readonly UnitAttribute IgnoreKnockDown = new("IgnoreKnockDown");
    public static readonly UnitAttribute StaticUnit = new("StaticUnit");

    /// The unit is destroyed when only such units are left of its group.
    public static readonly UnitAttribute StaticUnitDestroy = new("StaticUnitDestroy");
    public static readonly UnitAttribute IgnoreFallDamage = new("IgnoreFallDamage");
    public static readonly UnitAttribute TargetedByFireflyDrone = new("TargetedByFireflyDrone");

    /// Hits damage the unit, but do not interrupt it.
    public static readonly UnitAttribute DontReactToHit = new("DontReactToHit");

    /// Hits with `DontTriggerHitReactionOnSpecificUnit` do not interrupt the unit.
    public static readonly UnitAttribute DontReactToSpecificHit = new("DontReactToSpecificHit");

    /// Applied to enemies that were called into a running fight.
    public static readonly UnitAttribute AdditionalUnit = new("AdditionalUnit");

    /// Has no effect.
    public static readonly UnitAttribute MissionCarTargetLocked = new("MissionCarTargetLocked");

    /// Has no effect.
    public static readonly UnitAttribute SpecialTarget = new("SpecialTarget");

    /// Applied to a loot carrier that the water from a hydrant has hit.
    public static readonly UnitAttribute Watered = new("Watered");
    public static readonly UnitAttribute SandType = new("SandType");
    public static readonly UnitAttribute DugIn = new("DugIn");
    public static readonly UnitAttribute CounterAttacking = new("CounterAttacking");
    public static readonly UnitAttribute Hydrant = new("Hydrant");

    /// Applied to a hero who secretly follows somebody. The hero moves crouched.
    public static readonly UnitAttribute ChasingEnemy = new("ChasingEnemy");
    public static readonly UnitAttribute WithoutHealthBar = new("WithoutHealthBar");
    public static readonly UnitAttribute WithoutShieldBar = new("WithoutShieldBar");
    public static readonly UnitAttribute Lootbox = new("Lootbox");

    /// Applied while a `SkillChainPassiveSkill` controls the unit.
    public static readonly UnitAttribute SkillChainActivated = new("SkillChainActivated");
    public static readonly UnitAttribute FlightDisabled = new("FlightDisabled");
    public static readonly UnitAttribute RequestToLeaveVehicle = new("RequestToLeaveVehicle");
    public static readonly UnitAttribute IsOnVehicle = new("IsOnVehicle");
    public static readonly UnitAttribute RequestToSitVehicle = new("RequestToSitVehicle");
    public static readonly UnitAttribute GroundAccelerationDisabled = new("GroundAccelerationDisabled");

    /// Hits do not turn the unit to the attacker.
    public static readonly UnitAttribute IgnoreFacing = new("IgnoreFacing");
    public static readonly UnitAttribute StrafeToTarget = new("StrafeToTarget");
    public static readonly UnitAttribute FlightBoost = new("FlightBoost");

    /// Applied during a broom race.
    public static readonly UnitAttribute Racing = new("Racing");
    public static readonly UnitAttribute Indoor = new("Indoor");
    public static readonly UnitAttribute BlockRun = new("BlockRun");
    public static readonly UnitAttribute Burning = new("Burning");

    /// The dead unit stays in the scene instead of vanishing.
    public static readonly UnitAttribute SkipDeathComplete = new("SkipDeathComplete");
    public static readonly UnitAttribute InvisibleHealthBar = new("InvisibleHealthBar");
    public static readonly UnitAttribute Mounted = new("Mounted");
    public static readonly UnitAttribute MountedGrounded = new("MountedGrounded");
    public static readonly UnitAttribute MountedFlying = new("MountedFlying");
    public static readonly UnitAttribute Pet = new("Pet");
    public static readonly UnitAttribute MountDisabled = new("MountDisabled");

    public static readonly IReadOnlyList<UnitAttribute> DeadAttributes = [Dying, Dead];
    public static readonly IReadOnlyList<UnitAttribute> AirAttributes = [InAir, Falling, FloatInAir];
    public static readonly IReadOnlyList<UnitAttribute> SittingAttributes = [OnPillar, Crouch];
    public static readonly IReadOnlyList<UnitAttribute> ClimbingAttributes = [Climbing, FacingToWall];
    public static readonly IReadOnlyList<UnitAttribute> InBattleAttributes = [InBattle, ForceInBattle];
    public static readonly IReadOnlyList<UnitAttribute> BlockMount = [Indoor, MountDisabled];

    public static bool PassedCondition(
        IReadOnlyList<UnitAttribute> attributes,
        UnitAttribute attribute,
        AttributeConditionOperator conditionOperator
    ) => Contains(attributes, attribute) == (conditionOperator == AttributeConditionOperator.Included);

    private static bool Contains(IReadOnlyList<UnitAttribute> attributes, UnitAttribute attribute)
    {
        for (var i = 0; i < attributes.Count; i++)
            if (attributes[i].Equals(attribute))
                return true;
        return false;
    }
}
