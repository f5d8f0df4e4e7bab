/*
 * Runs the panel's window. Open chooses a shelf, Look sets the search text, and both end in List,
 * which builds the rows from _shelf, _choosing and _wanted. Clicks on rows come back through Use
 * and Step, which change options and mark the rows outdated; OnFrame then refreshes them. OnFrame
 * also switches the overlays, even while the window is hidden. Construct must run before
 * OnCreated, which already uses the panel.
 */
using Korrin.UI;

namespace Korrin.Cheats;

/// The panel's window: options on the left, the unit or the log on the right, the game in the middle. Typing searches the options.
public sealed class DebugPanelView : SceneComponent
{
    private const string Hint = "Click and type to find";

    /// <summary>
    /// In the order of Shelves: Open pairs the two by index.
    /// </summary>
    private readonly List<Slab> _tabs = [];
    private readonly PanelJournal _journal = new();
    private DebugPanel _panel = null!;
    private IScreenShotCheatOptions _screenShots = null!;
    private OverlayCheatOptions _overlays = null!;
    private IPlayerInputActivator _playerInput = null!;
    private OptionShelf _shelf = null!;

    /// The option whose choices are shown.
    private PanelOption? _choosing;
    private string _wanted = "";

    /// The search text before the choices were shown.
    private string _before = "";
    /// <summary>
    /// Collects requests to read the values again, so that many changes within a frame cost one
    /// refresh.
    /// </summary>
    private bool _isOutdated;

    /// While the developer types, keys don't reach the hero.
    private bool IsTyping
    {
        get;
        set
        {
            // Look sets this property at each call. Without the check it would write the hero's
            // input every time and could overrule other code that switched it off.
            if (field == value)
                return;
            field = value;
            _playerInput.IsActivePlayerInput = !value;
        }
    }

    public required SceneObject Window { get; init; }
    public required OptionList Rows { get; init; }
    public required Transform ShelfRow { get; init; }
    public required SceneObject ShelfTemplate { get; init; }
    public required Button FindButton { get; init; }
    public required Label FindText { get; init; }
    public required Label Count { get; init; }
    public required Button Close { get; init; }

    /// The button in the corner that opens the panel.
    public required Button Trigger { get; init; }
    public required Label Errors { get; init; }

    /// The page about the unit, and the log that takes its place.
    public required SceneObject Unit { get; init; }
    public required Label LogText { get; init; }
    public required Button LogButton { get; init; }
    public required ActiveKeyboardKeysDrawer HeldKeys { get; init; }
    public required UnitInfoDrawer UnitInfo { get; init; }
    public required SceneObject Sticks { get; init; }
    public required EncounterInfoDrawer EncounterInfo { get; init; }
    public required EnemyMarksDrawer EnemyMarks { get; init; }
    public required ColliderDrawer Colliders { get; init; }
    public required WorldAreaDrawer Areas { get; init; }
    public required WebThrowGizmo Throws { get; init; }
    public required SceneRenderingPerformanceVisualizer PictureCosts { get; init; }
    /// <summary>
    /// Needs at least one shelf, because the first is opened at the start.
    /// </summary>
    public required IReadOnlyList<OptionShelf> Shelves { get; init; }

    public void Construct(
        DebugPanel panel,
        IScreenShotCheatOptions screenShots,
        OverlayCheatOptions overlays,
        IPlayerInputActivator playerInput
    )
    {
        _playerInput = playerInput;
        _panel = panel;
        _screenShots = screenShots;
        _overlays = overlays;
    }

    protected override void OnCreated()
    {
        foreach (var shelf in Shelves)
            AddShelf(shelf);
        Trigger.Clicked += _panel.ShowOptions;
        Close.Clicked += _panel.Hide;
        FindButton.Clicked += () => Look("", isTyping: true);
        // A toggle: if the unit's page is active, the log takes its place, and the other way
        // round.
        LogButton.Clicked += () => ShowLog(Unit.IsActive);
        Rows.Clicked += Use;
        Rows.Stepped += Step;
        // Comes after the tabs are made, since Open colours them, and sets _shelf, without which
        // nothing can be listed.
        Open(Shelves[0]);
    }

    protected override void OnEnabled()
    {
        _panel.VisibilityChanged += Show;
        _panel.OptionsChanged += MarkOutdated;
        // Each subscription here has its counterpart in OnDisabled; a missing one would add a
        // second handler at the next enabling.
        Log.Written += _journal.Write;
    }

    protected override void OnDisabled()
    {
        _panel.VisibilityChanged -= Show;
        _panel.OptionsChanged -= MarkOutdated;
        Log.Written -= _journal.Write;
    }

    protected override void OnFrame()
    {
        Trigger.SceneObject.IsActive = _panel is { IsTriggerEnabled: true, IsVisible: false } && !_screenShots.IsScreenShotCheatEnabled;
        Errors.Text = _panel.IsErrorNotificationEnabled && _journal.Errors > 0 ? $"{_journal.Errors}" : "";
        // Held keys and sticks follow their own switch alone; the other overlays are also hidden
        // while pictures are taken.
        HeldKeys.SceneObject.IsActive = _overlays.ShowsHeldKeys;
        UnitInfo.SceneObject.IsActive = _overlays.ShowsUnitInfo && !_screenShots.IsScreenShotCheatEnabled;
        Sticks.IsActive = _overlays.ShowsSticks;
        EncounterInfo.SceneObject.IsActive = _overlays.ShowsEncounterInfo && !_screenShots.IsScreenShotCheatEnabled;
        Colliders.SceneObject.IsActive = _overlays.ShowsColliders && !_screenShots.IsScreenShotCheatEnabled;
        Areas.SceneObject.IsActive = _overlays.ShowsAreas && !_screenShots.IsScreenShotCheatEnabled;
        Throws.SceneObject.IsActive = _overlays.ShowsThrows && !_screenShots.IsScreenShotCheatEnabled;
        PictureCosts.SceneObject.IsActive = _overlays.ShowsPictureCosts && !_screenShots.IsScreenShotCheatEnabled;
        PictureCosts.ViewType = _overlays.PictureCostsIn;
        EnemyMarks.SceneObject.IsActive = _overlays.ShowsEnemyMarks && !_screenShots.IsScreenShotCheatEnabled;
        if (!_panel.IsVisible)
            return;
        // The text of the log is built only while its page is shown.
        if (!Unit.IsActive)
            LogText.Text = $"{_journal}";
        // During a search Escape belongs to Type and ends the search; only the next one closes the
        // panel.
        if (IsTyping)
            Type();
        else if (Press(Key.Escape))
            _panel.Hide();
        if (!_isOutdated)
            return;
        _isOutdated = false;
        Rows.Refresh();
    }

    private void AddShelf(OptionShelf shelf)
    {
        var tab = ShelfTemplate.Copy(ShelfRow);
        tab.Get<Label>(In.Children).Text = shelf.Name;
        tab.GetOrAdd<Button>().Clicked += () => Open(shelf);
        _tabs.Add(tab.Get<Slab>());
    }

    private void Show(bool isVisible)
    {
        Window.IsActive = isVisible;
        // Closing ends the typing and gives the keys back to the hero; opening never starts it.
        IsTyping &= isVisible;
        if (!isVisible)
            return;
        if (_panel.IsErrorNotificationEnabled && _journal.Errors > 0)
            ShowLog(true); // the button that opens the panel shows their number
        // Has to follow the check above, which needs the count.
        _journal.ForgetErrors();
        List();
    }

    private void ShowLog(bool isShown)
    {
        Unit.IsActive = !isShown;
        LogText.SceneObject.IsActive = isShown;
        LogButton.Get<Slab>().Color = isShown ? Theme.Good : Theme.Raised;
    }

    private void Open(OptionShelf shelf)
    {
        _shelf = shelf;
        for (var i = 0; i < _tabs.Count; i++)
        {
            var isOpen = Shelves[i] == shelf;
            _tabs[i].Color = isOpen ? Theme.Amber : Theme.Panel;
            _tabs[i].Get<Label>(In.Children).Color = isOpen ? Theme.Night : Color.White;
        }
        // Cleared before Look, which lists at once and would otherwise show the choices of the
        // former option.
        _choosing = null;
        Look("", isTyping: false);
    }

    /// <summary>
    /// Changes the search text, the typing state and the shown text together. For "fly" it shows
    /// "fly_" while typing and "fly" afterwards; with no text it shows the hint.
    /// </summary>
    private void Look(string wanted, bool isTyping)
    {
        _wanted = wanted;
        IsTyping = isTyping;
        FindText.Text =
            isTyping ? wanted + "_"
            : wanted.Length > 0 ? wanted
            : Hint;
        List();
    }

    /// <summary>
    /// Lists either the choices of one option or the wanted options under their categories, in the
    /// shelf's order. A shelf without categories gives -1 for each, and the stable sort then keeps
    /// the panel's order. With an option in "at", the list scrolls to its row.
    /// </summary>
    private void List(PanelOption? at = null)
    {
        List<PanelLine> lines = [];
        if (_choosing is { } option)
        {
            lines.Add(new(option.Label));
            lines.AddRange(option.Choices.Select(choice => new PanelLine($"{choice}", option, choice)).Where(line => IsWanted(line.Text)));
        }
        else
            foreach (
                var category in _panel
                    .Options.Where(IsWanted)
                    .GroupBy(option => option.Category)
                    .OrderBy(category => _shelf.Categories.FindIndex(known => known == category.Key))
            )
                lines.AddRange([new($"{category.Key}"), .. category.Select(option => new PanelLine(option.Label, option))]);
        // Headings carry no option and aren't counted: two categories with 3 and 4 options make 9
        // lines and show 7.
        Count.Text = $"{lines.Count(line => line.Option is not null)}";
        Rows.Show(lines);
        if (at is not null)
            Rows.ScrollTo(lines.FindIndex(line => line.Option == at));
    }

    /// Whether the option is to be listed. A search covers all pages.
    private bool IsWanted(PanelOption option) =>
        _wanted.Length > 0
            ? IsWanted($"{option.Category} {option.Label}")
            : _shelf.Categories.Count == 0 || _shelf.Categories.Contains(option.Category);

    /// <summary>
    /// Ignores case. For options the text is category and label together, so "level lod" finds
    /// "QualityLevel LOD Bias"; for choices it is the choice alone.
    /// </summary>
    private bool IsWanted(string text) => text.Contains(_wanted, StringComparison.OrdinalIgnoreCase);

    private void Use(PanelLine line)
    {
        if (line.Choice is { } choice)
        {
            // Left before listing, so that Look returns to the options and to the search from
            // before. The second List scrolls to the changed option. The rows are built before the
            // new value is set, which is why they are marked outdated.
            _choosing = null;
            Look(_before, isTyping: false);
            List(line.Option);
            _isOutdated = true;
            line.Option!.Value = choice;
        }
        else if (line.Option is { Kind: PanelOptionKind.Choice } option)
        {
            _choosing = option;
            // Must be saved before Look replaces _wanted.
            _before = _wanted;
            Look("", isTyping: false);
        }
        else
        {
            // Marked before the call, so the mark stands even if the option throws. A heading has
            // no option, and a click on it changes nothing.
            _isOutdated = true;
            line.Option?.Use();
        }
    }

    private void Step(PanelLine line, int direction)
    {
        _isOutdated = true;
        // The line must have an option; a heading would fail here.
        line.Option!.Step(direction);
    }

    /// Adds typed letters to the search; they don't reach the hero.
    private void Type()
    {
        var text = _wanted;
        // Keys pressed in the same frame are added in alphabetical order, whichever came first: C
        // and A give "ac".
        for (var key = Key.A; key <= Key.Z; key++)
            if (Press(key))
                text += $"{key}".ToLowerInvariant();
        if (Press(Key.Space))
            text += " ";
        if (Press(Key.Backspace) && text.Length > 0)
            text = text[..^1];
        // Escape drops the search, while Enter keeps it, including letters from this frame, and
        // only ends the typing. Otherwise the list is rebuilt only when the text has changed.
        if (Press(Key.Escape))
            Look("", isTyping: false);
        else if (Press(Key.Enter))
            Look(text, isTyping: false);
        else if (text != _wanted)
            Look(text, isTyping: true);
    }

    /// <summary>
    /// Asking has an effect: a pressed key is also taken. Ask once for each key and use the answer.
    /// </summary>
    private static bool Press(Key key)
    {
        if (!Input.IsPressed(key))
            return false;
        Input.Take(key);
        return true;
    }

    private void MarkOutdated() => _isOutdated = true;
}
