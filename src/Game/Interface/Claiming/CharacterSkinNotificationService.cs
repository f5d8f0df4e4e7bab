/*
 * Tells the player about outfits in two ways. CharacterSkinNotificationService turns goal signals
 * into progress bars or short texts, and opens the outfit window on request.
 * CharacterSkinUnlockNotificationService collects unlocked outfits in a queue and opens that
 * window through the first service, either after a signal by way of the window queue or when a
 * caller uses TryShowSkinNotification. Both listen to their signals from Initialize until Dispose.
 */
using System.Diagnostics.CodeAnalysis;

namespace Korrin.UI;

/// Shows the player's progress towards an outfit, and the outfit itself.
public interface ICharacterSkinNotificationService
{
    void ShowSkinNotification(CharacterSkinId skinId, out UnlockSkinScreenViewModel viewModel);
}

public sealed class CharacterSkinNotificationService(
    IUINavigator uiNavigator,
    IAssetDatabase assetDatabase,
    ICharacterSkinConfiguration characterSkinConfiguration,
    ICharacterSkinUnlockerSetProvider characterSkinUnlockerSetProvider,
    ISignalBus signalBus,
    ICharacterSkinNotificationConfiguration notifications,
    ICharacterSkinSetProvider characterSkinSetProvider
) : ICharacterSkinNotificationService, INeedInitialize, IDisposable
{
    public void Initialize() => signalBus.Subscribe<CharacterSkinGoalChangedSignal>(ShowProgress);

    public void Dispose() => signalBus.Unsubscribe<CharacterSkinGoalChangedSignal>(ShowProgress);

    public void ShowSkinNotification(CharacterSkinId skinId, out UnlockSkinScreenViewModel viewModel)
    {
        // The window is opened before it is filled, because Show is what returns the model.
        viewModel = uiNavigator.Show<UnlockSkinScreenViewModel>();
        viewModel.SkinId = skinId.ToString()!;
        viewModel.SkinIcon.Value = assetDatabase.GetSprite(characterSkinConfiguration.GetIconId(skinId));
        viewModel.SkinName.Value = $"outfit/{skinId}";
        // Cleared here, so a caller that wants a description must set it after this call, as
        // TryShowSkinNotification does.
        viewModel.DescriptionKey.Value = null;
        viewModel.Wearer.Value = $"hero/{characterSkinConfiguration.GetCharacter(skinId)}";
    }

    private void ShowProgress(CharacterSkinGoalChangedSignal signal)
    {
        foreach (var id in signal.CharacterSkinIds)
        {
            // Progress is shown at steps only. The first outfit between two steps ends the loop: those after it are not shown either.
            if (
                characterSkinUnlockerSetProvider.Get().FindUnlocker(id) is not CharacterSkinGoalUnlocker unlocker
                || !unlocker.HasReachedStep
            )
                return;
            var current = unlocker.Goal.Current;
            var target = unlocker.Goal.Target;
            if (current <= target)
            {
                // With 30 of 50 reached and a NotificationTarget of 10, the signal gets 20, 30 and
                // 50. An outfit without progress bar info fires nothing, and the loop goes on.
                if (notifications.FindProgressNotificationViewInfo(id) is IProgressBarNotificationViewInfo progress)
                    signalBus.Fire(
                        new ShowProgressBarNotificationSignal(
                            progress,
                            current - unlocker.NotificationTarget,
                            current,
                            target,
                            unlocker.NotificationCampaignLevelRequired
                        )
                    );
            }
            else if (unlocker.CanUnlock())
            {
                // The text depends on whether the player already has the outfit. If no text info
                // is found, nothing is fired.
                var info = characterSkinSetProvider.Get().HasSkin(id)
                    ? notifications.FindCompleteNotificationViewInfo(id)
                    : notifications.FindCompleteAndNotCollectNotificationViewInfo(id);
                if (info is ITextNotificationViewInfo text)
                    signalBus.Fire(new ShowTextNotificationSignal(text));
            }
        }
    }
}

/// Outfits that can be had from now on wait here until they are shown.
public interface ICharacterSkinUnlockNotificationService
{
    /// Shows the next outfit that the player does not have yet; false when there was none.
    bool TryShowSkinNotification([NotNullWhen(true)] out UnlockSkinScreenViewModel? viewModel);

    /// Leaves out an outfit for which another caller shows a window.
    void ExcludeSkinFromNotifications(CharacterSkinId characterSkinId);
}

public sealed class CharacterSkinUnlockNotificationService(
    ISignalObservable signalObservable,
    IContentService contentService,
    ICharacterSkinUnlockerSetProvider characterSkinUnlockerSetProvider,
    ICharacterSkinNotificationService characterSkinNotificationService,
    ICharacterSkinConfiguration characterSkinConfiguration,
    WindowQueue windows
) : ICharacterSkinUnlockNotificationService, INeedInitialize, IDisposable
{
    private readonly Queue<CharacterSkinId> _skinQueue = [];
    /// <summary>
    /// Ids are not removed from this list. An exclusion has to come before the unlock signal,
    /// because it does not take out an outfit that is already queued.
    /// </summary>
    private readonly List<CharacterSkinId> _skinException = [];

    public void Initialize() => signalObservable.Subscribe<CharacterSkinUnlockedSignal>(AddSignalToQueue);

    public void Dispose() => signalObservable.Unsubscribe<CharacterSkinUnlockedSignal>(AddSignalToQueue);

    public void ExcludeSkinFromNotifications(CharacterSkinId characterSkinId) => _skinException.Add(characterSkinId);

    public bool TryShowSkinNotification([NotNullWhen(true)] out UnlockSkinScreenViewModel? viewModel)
    {
        viewModel = null;
        // Drops owned outfits from the front only. With A owned, B not and C owned, A is dropped
        // and B is shown; C is checked by the next call.
        while (_skinQueue.TryPeek(out var next) && contentService.HasUniqueContent(new CharacterSkinContent(next)))
            _skinQueue.Dequeue();
        if (!_skinQueue.TryDequeue(out var id))
            return false;
        characterSkinNotificationService.ShowSkinNotification(id, out viewModel);
        // Without a goal there is no count or text to add, so the window stays as
        // ShowSkinNotification left it.
        if (characterSkinUnlockerSetProvider.Get().FindUnlocker(id) is not CharacterSkinGoalUnlocker unlocker)
            return true;
        // The count is set before the key is sent, so whoever reacts to the key already finds the
        // right count. With a pet icon the key stays null.
        viewModel.DescriptionCount = unlocker.Goal.Target;
        if (viewModel.PetIcon.Value is null)
            viewModel.DescriptionKey.OnNext(unlocker.GoalLocalizedDescriptionKey?.ToString());
        return true;
    }

    private void AddSignalToQueue(CharacterSkinUnlockedSignal signal)
    {
        foreach (var id in signal.CharacterSkinIds)
        {
            // An outfit that is still waiting is neither queued nor reported a second time.
            if (_skinQueue.Contains(id))
                continue;
            if (!_skinException.Contains(id))
                _skinQueue.Enqueue(id);
            // Excluded outfits are reported too; the exclusion concerns their window alone.
            Analytics.SkinAvailable(characterSkinConfiguration.GetCharacter(id).ToString()!, id.ToString()!);
        }
        // After a deferred signal the outfits wait for a call of TryShowSkinNotification or for a
        // later signal that is not deferred. One signal asks for one window, so of three new
        // outfits two keep waiting.
        if (!signal.IsDeferredSkinDisplay)
            windows.ShowAsync(Occasion.Quiet, Show).Forget();

        // Picks the outfit when it is run, not when the signal arrives, so one that the player got
        // meanwhile is passed over. The task ends when the window hides, or at once if none was
        // shown.
        Task Show() => TryShowSkinNotification(out var window) ? window.Hide.WaitEventAsync() : Task.CompletedTask;
    }
}
