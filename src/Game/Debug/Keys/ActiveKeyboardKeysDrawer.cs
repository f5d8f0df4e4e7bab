/*
 * Writes the names of the held keys to a label, ordered by when their actions began. OnCreated
 * collects the actions from the keyboard settings; each frame then brings the list of held actions
 * up to date and turns it into key names. The label stays empty while the screenshot cheat is on.
 */
namespace Korrin.Cheats;

/// Shows which keys are held, for recordings of play.
public sealed class ActiveKeyboardKeysDrawer : SceneComponent
{
    /// <summary>
    /// Oldest first. An action with several keys can be down through just one, so its keys are
    /// checked again before they are shown.
    /// </summary>
    private readonly List<InputAction> _held = [];
    private IScreenShotCheatOptions _screenShots = null!;
    private InputAction[] _actions = [];

    public required PlayerInputSettings InputConfig { get; init; }
    public required Label Label { get; init; }

    public void Construct(IScreenShotCheatOptions screenShots) => _screenShots = screenShots;

    protected override void OnCreated()
    {
        var keyboard = InputConfig.KeyboardConfig;
        // Controls may share an action, and each is wanted once.
        _actions =
        [
            .. keyboard
                .KeyboardControls.Select(control => control.InputActionReference)
                .Prepend(keyboard.MoveAction)
                .Distinct()
                .Select(Input.Action),
        ];
    }

    protected override void OnEnabled()
    {
        _held.Clear();
        Label.Text = "";
    }

    protected override void OnFrame()
    {
        if (_screenShots.IsScreenShotCheatEnabled)
        {
            Label.Text = "";
            return;
        }
        // Released actions drop out and new ones join at the end, which keeps the order steady
        // while keys are held.
        foreach (var action in _actions)
            if (!action.IsDown)
                _held.Remove(action);
            else if (!_held.Contains(action))
                _held.Add(action);
        // All actions of a key are shown, since one key may have several.
        Label.Text = string.Join(
            ", ",
            _held.SelectMany(action => action.Bindings).Select(binding => binding.Key).Where(Input.IsDown).Distinct().Select(Input.NameOf)
        );
    }
}
