using Korrin.Session;
using Korrin.UI;
using Korrin.UI.ViewMediators;

namespace Korrin.Session;

public enum UpgradeState
{
    Success,
    Failed,
}

public enum UpgradeFailCode
{
    Unexpected,
    NotEnoughResources,
    AlreadyMaxLevel,
}

public sealed record CharacterUpgradeResponse(
    CharacterId? CharacterId,
    UpgradeState State,
    UpgradeFailCode FailCode = UpgradeFailCode.Unexpected
);

/// Unlocks the next hero who trusts the player.
public interface ICharacterUpgradeService
{
    event Action<CharacterUpgradeResponse>? OnNextCharacterUnlocked;
    void UnlockNextCharacter();
}

public sealed class CharacterUpgradeService(
    ICharacterUnlockProvider characterUnlockProvider,
    ICharacterService characterService,
    IContentClaimController contentClaimController
) : ICharacterUpgradeService
{
    public event Action<CharacterUpgradeResponse>? OnNextCharacterUnlocked;

    public void UnlockNextCharacter()
    {
        var next = characterUnlockProvider.Get().NextCharacter;
        try
        {
            characterService.UnlockNext();
            OnNextCharacterUnlocked?.Invoke(new(next, UpgradeState.Success));
            contentClaimController.ClaimContent(new CharacterContent(next!, 1));
        }
        catch (Exception error)
        {
            DevLogs.LogException(error);
            OnNextCharacterUnlocked?.Invoke(new(next, UpgradeState.Failed));
        }
    }
}

/// Unlocks heroes who trust the player fully, as soon as the player is in free play.
public sealed class TrustController(
    ISignalObservable signalObservable,
    IFreePlayStatusProvider freePlayStatusProvider,
    ICharacterService characterService,
    ICharacterUpgradeService characterUpgradeService,
    HeroTrust heroTrust
) : INeedInitialize, IDisposable
{
    public void Initialize()
    {
        signalObservable.Subscribe<ContentObtainedSignal>(Greet);
        freePlayStatusProvider.OnStatusChanged += Greet;
    }

    public void Dispose()
    {
        signalObservable.Unsubscribe<ContentObtainedSignal>(Greet);
        freePlayStatusProvider.OnStatusChanged -= Greet;
    }

    private void Greet(bool isFreePlay) => Greet();

    private void Greet()
    {
        if (!freePlayStatusProvider.IsFreePlay)
            return;
        if (characterService.CanUnlockNext())
            characterUpgradeService.UnlockNextCharacter();
        heroTrust.GreetMissing();
    }
}
