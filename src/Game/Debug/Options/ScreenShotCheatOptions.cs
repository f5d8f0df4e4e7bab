/*
 * Clears the view for taking pictures. Switching IsScreenShotCheatEnabled on starts Hide, a loop
 * that runs beside the game until its token is cancelled; switching it off cancels the token and
 * shows the indicators once more. Other classes read the switch through IScreenShotCheatOptions
 * and hide their own drawings by it. The empty screen is a separate switch that works through the
 * navigator.
 */
using Korrin.UI;

namespace Korrin.Cheats;

/// Whether a picture is to be taken, so that no helper of the interface may lie over the world.
public interface IScreenShotCheatOptions
{
    bool IsScreenShotCheatEnabled { get; }
}

public sealed class ScreenShotCheatOptions(
    IWindowProvider windowProvider,
    IUINavigator navigator,
    TutorialTargetObjectRegistry tutorialTargets,
    IBeaconCheatOption beacons
) : ICheatOptions, IScreenShotCheatOptions
{
    /// <summary>
    /// A tutorial target counts as a marker when its Tag contains one of these words.
    /// </summary>
    private static readonly string[] Markers = ["Hold", "Highlight"];

    /// <summary>
    /// Also holds the state of the switch: null means off.
    /// </summary>
    private CancellationTokenSource? _hiding;

    [CheatOption(CheatCategory.ScreenShot, "Is Screen Shot Cheat Enabled")]
    public bool IsScreenShotCheatEnabled
    {
        get => _hiding is not null;
        set
        {
            if (value == IsScreenShotCheatEnabled)
                return;
            if (value)
            {
                // The source is stored before Hide starts, and Hide makes its first pass at once,
                // up to its first await.
                Hide((_hiding = new()).Token).Forget();
                return;
            }
            _hiding!.Cancel();
            _hiding = null;
            Indicators.MakeVisible.Execute();
        }
    }

    /// Shows a screen without content. Speech bubbles stay visible, which "Ui Enabled" hides.
    [CheatOption(CheatCategory.ScreenShot, "Empty Screen", 2)]
    public bool IsScreenEmpty
    {
        // Asks the navigator instead of a field, so it also turns false when the player leaves the
        // screen another way.
        get => navigator.IsEqualToLastWindow(windowProvider.GetScreen<EmptyScreenViewModel>());
        set
        {
            if (value == IsScreenEmpty)
                return;
            if (value)
                navigator.Show<EmptyScreenViewModel>();
            else
                navigator.Back();
        }
    }

    private IndicatorsPopupViewModel Indicators => windowProvider.GetPopup<IndicatorsPopupViewModel>(asSingle: true);

    [CheatOption(CheatCategory.ScreenShot, "Disable all beacons", 1)]
    public void DisableAllBeacons() => beacons.TurnOffAllBeacons();

    /// Hides the helpers in every frame, because the game shows them again and again.
    private async Task Hide(CancellationToken token)
    {
        var indicators = Indicators;
        var controls = windowProvider.GetPopup<InputPopupViewModel>(asSingle: true);
        // Gathered once for each switching on; the loop then hides these same objects in every
        // frame.
        SceneObject[] markers =
        [
            .. tutorialTargets
                .GetTargetObjects()
                .Where(target => Array.Exists(Markers, target.Tag.Contains))
                .Select(target => target.Target),
        ];
        while (!token.IsCancellationRequested)
        {
            controls.IsHeroSenseButtonAnimationPlayed.Value = false;
            controls.IsHeroSenseButtonActive.Value = false;
            indicators.MakeInvisible.Execute();
            foreach (var marker in markers)
                marker.IsActive = false;
            if (!await Wait.Frame.Unless(token))
                return;
        }
    }
}
