/*
 * Turns the live state of a unit into text and flags that can be logged. Of reads the unit once
 * and fills a new object, using Describe for both lists of reactions. The result holds no
 * reference to the unit, so it stays as it was while the unit moves on.
 */
namespace Korrin.Units.CoreUnit;

/// The state of a unit, for logs.
public sealed class DebugInfo
{
    public string BodyPosition = "";
    public string BodyVelocity = "";
    public string CurrentSkin = "";
    public State CharacterState = new();
    public string[] Attributes = [];
    /// <summary>
    /// Copied as it is, so it can be null, whereas a missing skin becomes an empty string.
    /// </summary>
    public string? CurrentMoveTactic;
    public ActiveSkill[] ActiveSkills = [];
    public ActiveReaction[] ActiveReactions = [];
    public ActiveReaction[] StoredReactions = [];

    /// <summary>
    /// A missing animator, combat manager, skill list or reaction manager gives an empty string or
    /// array. Body, State and Movement are read without a check, so they must exist.
    /// </summary>
    public static DebugInfo Of(IUnit unit) =>
        new()
        {
            BodyPosition = unit.Body.Position.ToString(),
            BodyVelocity = unit.Body.Velocity.ToString(),
            CurrentSkin = unit.Animator?.CharacterSkinId?.ToString() ?? "",
            CharacterState = new()
            {
                IsClimbing = unit.State.IsClimbing,
                IsMoving = unit.State.IsMoving,
                IsSitting = unit.State.IsSitting,
                IsOnGround = unit.State.IsOnGround,
                IsWallRunning = unit.State.IsWallRunning,
            },
            Attributes = [.. unit.State.Attributes.Attributes.Select(attribute => attribute.ToString())],
            CurrentMoveTactic = unit.Movement.CurrentMoveTactic,
            ActiveSkills =
            [
                .. (unit.CombatManager?.ActiveSkills?.AllSkills ?? []).Select(skill => new ActiveSkill
                {
                    Key = skill.Key,
                    Status = skill.Status.ToString(),
                }),
            ],
            ActiveReactions = Describe(unit.CombatManager?.ReactionManager?.ActiveReactions),
            StoredReactions = Describe(unit.CombatManager?.ReactionManager?.StoredSequence),
        };

    /// <summary>
    /// Null gives an empty array. Type is the class name at run time, without its namespace.
    /// </summary>
    private static ActiveReaction[] Describe(IEnumerable<IUnitReaction>? reactions) =>
        [
            .. (reactions ?? []).Select(reaction => new ActiveReaction
            {
                Type = reaction.GetType().Name,
                Status = reaction.Status.ToString(),
            }),
        ];

    public sealed class State
    {
        public bool IsClimbing;
        public bool IsMoving;
        public bool IsSitting;
        public bool IsOnGround;
        public bool IsWallRunning;
    }

    public sealed class ActiveSkill
    {
        public string Key = "";
        public string Status = "";
    }

    public sealed class ActiveReaction
    {
        public string Type = "";
        public string Status = "";
    }
}
