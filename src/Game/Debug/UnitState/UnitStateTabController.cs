/*
 * Turns the live state of one unit into titled text blocks inside a layout container. The two
 * buttons, enabling and the frame callback all end in RefreshBlocks, which settles on a unit and
 * hands the entries of each block to Write. Write finds or creates the block for a title, and
 * TextOf turns the entries into aligned lines. Construct must run before the component is enabled,
 * because RefreshBlocks uses the provider without a null check.
 */
using System.Text;

namespace Korrin.Cheats;

/// Shows the state of one unit: of the hero in play if no other is chosen.
public sealed class UnitStateTabController : SceneComponent
{
    private const string NameColor = "#BCBCBC";
    private const string EmptyValue = "-";
    private const int ColumnGap = 3; // letters
    private const float FlashSeconds = 0.3f;

    /// <summary>
    /// Keyed by title, so two blocks with the same title would overwrite each other in every
    /// refresh.
    /// </summary>
    private readonly Dictionary<string, InfoBlock> _infoBlocks = [];
    /// <summary>
    /// Shared by all blocks; TextOf clears it before use and returns a separate string.
    /// </summary>
    private readonly StringBuilder _text = new();
    private IPlayerProvider _playerProvider = null!;
    private IUnit? _selectedUnit;
    /// <summary>
    /// Starts true, so the first enabling lights the lamp and the blocks follow the unit without a
    /// click.
    /// </summary>
    private bool _updateEveryFrame = true;

    public required SceneObject InfoBlockPrefab { get; init; }
    public required Transform LayoutContainer { get; init; }
    public required Button RefreshButton { get; init; }
    public required Button FollowButton { get; init; }

    /// A lamp that is lit while the blocks are updated in every frame.
    public required UiGraphic ToggleButton { get; init; }
    public required Color Lit { get; init; }
    public required Color Unlit { get; init; }

    public void Construct(IPlayerProvider playerProvider) => _playerProvider = playerProvider;

    /// Updates the blocks once.
    public void Refresh()
    {
        // Also ends the updates in every frame, so the text then stands still as a snapshot.
        _updateEveryFrame = false;
        Tween.Over(FlashSeconds, share => ToggleButton.Color = Color.Blend(Lit, Unlit, share)).InRealTime().TiedTo(this);
        RefreshBlocks();
    }

    public void ActivateRefreshEveryFrame()
    {
        _updateEveryFrame = true;
        ToggleButton.Color = Lit;
        RefreshBlocks();
    }

    protected override void OnCreated()
    {
        RefreshButton.Clicked += Refresh;
        FollowButton.Clicked += ActivateRefreshEveryFrame;
    }

    protected override void OnEnabled()
    {
        // Runs in snapshot mode too, since the blocks would otherwise still show the text from
        // before the tab was disabled.
        RefreshBlocks();
        if (_updateEveryFrame)
            ToggleButton.Color = Lit;
    }

    /// <summary>
    /// Builds all texts anew in each frame, but InfoBlock skips a text that has not changed, so
    /// sizes are set only on a change.
    /// </summary>
    protected override void OnFrame()
    {
        if (_updateEveryFrame)
            RefreshBlocks();
    }

    private void RefreshBlocks()
    {
        // The pattern fails for null and for a unit that has ceased to exist. A unit that still
        // exists is kept, even if the provider has moved on to another one.
        if (_selectedUnit is not { IsExist: true })
            _selectedUnit = _playerProvider.IsUnitExist ? _playerProvider.Unit : null;
        var unit = _selectedUnit;
        Write(
            "Unit",
            unit is null
                ? [new("Status", "Unit not found")]
                :
                [
                    new("Team", unit.Team),
                    new("Active", unit.IsActive),
                    new("Exist", unit.IsExist),
                    new("MovementState", unit.Movement?.CurrentMoveTactic),
                    new("Skin", unit.Animator?.CharacterSkinId),
                    new("Position", unit.Body?.Position),
                    new("Velocity", unit.Body?.Velocity),
                ]
        );
        Write(
            "State",
            unit?.State is not { } state
                ? [new("Status", "State not initialized")]
                :
                [
                    new("HP", HealthOf(state)),
                    new("Dead", state.IsDead),
                    new("Moving", state.IsMoving),
                    new("OnGround", state.IsOnGround),
                    new("Climbing", state.IsClimbing),
                    new("Sitting", state.IsSitting),
                    new("WallRunning", state.IsWallRunning),
                    new("InBattle", state.InBattle?.CurrentValue ?? false),
                ]
        );
        // Any missing link in the chain gives null, which Write reports as not initialized; an
        // existing but empty list shows a count of 0 instead.
        Write("Attributes", unit?.State?.Attributes?.Attributes.Select(attribute => new UnitInfoEntry(attribute.Name ?? "", attribute)));
        Write(
            "Active skills",
            unit?.CombatManager?.ActiveSkills?.AllSkills.Select(skill => new UnitInfoEntry(
                skill.Key,
                FormattableString.Invariant($"{skill.GetCurrentCharges():0.0} / {skill.MaxCharges} | {skill.Status}")
            ))
        );
        Write(
            "Passive skills",
            unit?.CombatManager?.PassiveSkills?.Skills.Select(skill => new UnitInfoEntry(
                skill.Key,
                skill.TimeLeft is { } left ? FormattableString.Invariant($"{left:0.0}s") : "Unlimited"
            ))
        );
        Write(
            "Reactions",
            unit?.CombatManager?.ReactionManager?.ActiveReactions.Select(reaction => new UnitInfoEntry(
                reaction.GetType().Name,
                reaction.Status
            ))
        );
    }

    /// <summary>
    /// Without a positive limit only the health is shown: 80 of 100 gives "80 / 100", but with a
    /// limit of 0 just "80".
    /// </summary>
    private static string HealthOf(IUnitState state) =>
        state.HealthLimit.CurrentValue > 0
            ? $"{state.Health.CurrentValue} / {state.HealthLimit.CurrentValue}"
            : $"{state.Health.CurrentValue}";

    /// Writes a block; null when the unit has no such part yet.
    private void Write(string title, IEnumerable<UnitInfoEntry>? entries)
    {
        if (!_infoBlocks.TryGetValue(title, out var block))
        {
            // Copies are made on first use, so they are created in the order of the Write calls in
            // RefreshBlocks.
            _infoBlocks[title] = block = InfoBlockPrefab.Copy(LayoutContainer).Get<InfoBlock>();
            block.Title.Text = title;
        }
        // At least one entry must reach TextOf, because Max throws on an empty list.
        block.Write(TextOf(entries is null ? [new("Status", $"{title} not initialized")] : [.. entries.DefaultIfEmpty(new("Count", 0))]));
    }

    private string TextOf(IReadOnlyList<UnitInfoEntry> entries)
    {
        // Pads titles to a common width, not counting the colour tags. With "MovementState" (13
        // letters) as the longest, "Team" gets 13 + 3 - 4 = 12 extra spaces, and both values start
        // after 18 characters.
        var longest = entries.Max(entry => entry.Title.Length);
        _text.Clear();
        foreach (var (title, value) in entries)
        {
            if (_text.Length > 0)
                _text.Append('\n');
            _text
                .Append($"<color={NameColor}>{title}: </color>")
                .Append(' ', longest + ColumnGap - title.Length)
                .Append(
                    value switch
                    {
                        null => EmptyValue,
                        Vector3 vector => FormattableString.Invariant($"{vector:0.0}"),
                        _ => $"{value}",
                    }
                );
        }
        return _text.ToString();
    }
}
