/*
 * Treats a hero's parts in the inventory as trust and unlocks the hero once the required number
 * can be paid. GiveCake restarts the hero's cooldown, adds the boost and then tries to unlock;
 * GreetMissing makes the same attempt for heroes who are absent from the saved set. The cooldowns
 * are kept in the game state, one timer for each hero.
 */
namespace Korrin.UI.ViewMediators;

/// The trust of heroes whom the player does not have yet. A hero with full trust joins the player. From time to time the player can raise
/// it with a cake.
public sealed class HeroTrust(
    ICharacterUnlockProvider characterUnlockProvider,
    ICharacterService characterService,
    IInventoryService inventoryService,
    IGameStateStorage gameStateStorage,
    IDateTimeProvider dateTimeProvider,
    ISkillScreenAdsConfiguration skillScreenAdsConfiguration,
    IContentClaimController contentClaimController
)
{
    public int Of(CharacterId hero) => inventoryService.GetCharacterParts(hero).Amount;

    public int RequiredFor(CharacterId hero) => characterUnlockProvider.Get(hero).CharacterPartsRequired;

    /// <summary>
    /// The boost is a fraction of the required parts: 0.25 of 30 is 7.5 and gives 8. A half goes to
    /// the even number, so 0.25 of 10 gives 2.
    /// </summary>
    public int OfCake(CharacterId hero)
    {
        var info = characterUnlockProvider.Get(hero);
        return (int)Math.Round(info.BoostPercent * info.CharacterPartsRequired);
    }

    public bool CanHaveCake(CharacterId hero) => characterUnlockProvider.GetCharactersForUnlock().Contains(hero);

    public TimeSpan TimeToNextCake(CharacterId hero) => TimerOf(hero).AdRefreshTime - dateTimeProvider.UtcNow.ToLocalTime();

    public void GiveCake(CharacterId hero)
    {
        TimerOf(hero).AdRefreshTime = dateTimeProvider.UtcNow.ToLocalTime().AddMinutes(skillScreenAdsConfiguration.CooldownMinutes);
        characterService.ApplyUnlockBoost(new(hero, OfCake(hero)));
        // Comes after the boost, so that the new parts count towards the price.
        Greet(hero);
    }

    /// Somebody with full trust joins, whoever else has not come yet.
    public void GreetMissing()
    {
        foreach (var hero in characterUnlockProvider.GetCharactersForUnlock())
            if (!gameStateStorage.Get().CharacterSet.Characters.Exists(here => here.Id == hero))
                Greet(hero);
    }

    private void Greet(CharacterId hero)
    {
        var price = new ResourcePrice([new CharacterParts(hero, RequiredFor(hero))]);
        if (!characterService.CanUnlock(price))
            return;
        characterService.Unlock(hero, price);
        contentClaimController.ClaimContent(new CharacterContent(hero, 1));
    }

    /// <summary>
    /// Even a question about the time adds a missing timer and saves the game. The caller gets the
    /// stored object itself, so GiveCake can set its time directly.
    /// </summary>
    private CharacterUnlockTimerState TimerOf(CharacterId hero)
    {
        var timers = gameStateStorage.Get().TimerSetState.CharacterUnlockTimers;
        if (timers.Find(timer => timer.CharacterId == hero) is { } known)
            return known;
        var timer = new CharacterUnlockTimerState { CharacterId = hero };
        timers.Add(timer);
        gameStateStorage.Save();
        return timer;
    }
}
