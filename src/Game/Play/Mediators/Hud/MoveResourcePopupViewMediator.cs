/*
 * Plays the cash sound 0.4 seconds after each MoveResources command, counted in real time and not
 * in game time. Initialize has to run before Enable, because it builds the model that Enable shows
 * and hooks the sound to its command.
 */
namespace Korrin.UI.ViewMediators;

/// Shows flying money, and plays a sound when it arrives.
public sealed class MoveResourcePopupViewMediator(IWindowModelsFactory windowModelsFactory) : IViewMediator, INeedInitialize
{
    private const string CashCollectedSoundKey = "cashCollected";
    private const float SoundDelay = 0.4f;

    private MoveResourcePopupViewModel _viewModel = null!;

    public void Initialize()
    {
        _viewModel = windowModelsFactory.BuildFor<MoveResourcePopupViewModel>(this);
        _viewModel.MoveResources.AddListener((_, _) => Tween.Pause(SoundDelay).InRealTime().Then(PlaySound));
    }

    public void Enable() => _viewModel.Show.Execute(null);

    public void Disable() { }

    private static void PlaySound() => GlobalAudioPlayer.PlaySFX(CashCollectedSoundKey);
}
