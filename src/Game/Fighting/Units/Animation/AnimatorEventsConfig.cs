namespace Korrin.Units.Animation;

/// The names of animation events. They are case-sensitive.
public static class AnimatorEventsConfig
{
    /// The moment at which a blow hits.
    public const string CHECK_FOR_HIT = "check4Hit";

    /// The moment of an additional hit, for example of a landing or of a learnt bonus.
    public const string CHECK_FOR_SPECIAL_HIT = "check4Special";

    /// From here to `CHECK_FOR_HIT_END` the unit hits everybody that it touches.
    public const string CHECK_FOR_HIT_START = "check4HitStart";
    public const string CHECK_FOR_HIT_END = "check4HitEnd";
    public const string WEB_SPAWN = "spawnWeb";
    public const string WEB_DESPAWN = "despawnWeb";
    public const string WEB_SHOOT = "webShoot";
    public const string THROW = "throw";
    public const string PICKUP = "pickUp";

    /// From here on the evading unit cannot be hit.
    public const string START_EVASION = "addEvasion";

    /// Ends the evade skill.
    public const string STOP_EVASION = "removeEvasion";
    public const string START_MOVE = "startMove";
    public const string START_JUMP = "startJump";
    public const string STOP_MOVE = "stopMove";
    public const string SHOOT = "shoot";
    public const string WEB_YANK = "webYank";
    public const string SHAKE_CAM = "shakeCam";
    public const string START_LONG_ATTACK = "startLongAttack";
    public const string STOP_LONG_ATTACK = "stopLongAttack";

    /// The moment at which a skill creates its object.
    public const string SPAWN = "spawn";
    public const string ENABLE_LEFT_WEAPON_TRAILS = "EnableLeftWeaponTrails";
    public const string DISABLE_LEFT_WEAPON_TRAILS = "DisableLeftWeaponTrails";
    public const string ENABLE_RIGHT_WEAPON_TRAILS = "EnableRightWeaponTrails";
    public const string DISABLE_RIGHT_WEAPON_TRAILS = "DisableRightWeaponTrails";
    public const string ENABLE_CAMERA = "EnableCamera";
    public const string DISABLE_CAMERA = "DisableCamera";
    public const string ENABLE_HOVERBOARD_TRAILS = "EnableHoverboardTrails";
    public const string DISABLE_HOVERBOARD_TRAILS = "DisableHoverboardTrails";
    public const string ENABLE_HAMMER = "EnableHammer";
    public const string DISABLE_HAMMER = "DisableHammer";
    public const string HAPTIC_SEQUENCE = "HapticSequence";
    public const string PLAY_SKINNED_EFFECT = "PlaySkinnedEffect";
    public const string ENABLE_WIZARD_WEAPON = "EnableWizardWeapon";
    public const string DISABLE_WIZARD_WEAPON = "DisableWizardWeapon";
    public const string ENABLE_WIZARD_BROOMSTICK = "EnableWizardBroomstick";
    public const string DISABLE_WIZARD_BROOMSTICK = "DisableWizardBroomstick";
}
