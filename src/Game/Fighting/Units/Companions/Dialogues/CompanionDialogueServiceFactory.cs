using System.Runtime.CompilerServices;

namespace Korrin.Units;

public interface ICompanionDialogueServiceFactory
{
    ICompanionDialogueService GetDialogues(CompanionController controller, CompanionDialoguesConfig config);
}

/// Creates the dialogue service of a companion. The companion keeps it as long as it exists, so that it greets only once.
public sealed class CompanionDialogueServiceFactory(IUiHintService uiHintService, IPlayerProvider playerProvider)
    : ICompanionDialogueServiceFactory
{
    /// Lets companions talk one after the other.
    private readonly TaskGate _speakingTurn = new();

    /// Companions are created again for every fight and every change of hero, but a greeting and its answer are shown only once.
    private readonly HashSet<LocalizationId> _saidOnArrival = [];
    private readonly ConditionalWeakTable<CompanionController, ICompanionDialogueService> _services = [];

    public ICompanionDialogueService GetDialogues(CompanionController controller, CompanionDialoguesConfig config)
    {
        var service = _services.GetValue(
            controller,
            companion => new CompanionDialogueService(companion.Unit, uiHintService, playerProvider, _speakingTurn, _saidOnArrival)
        );
        service.SetConfig(config);
        return service;
    }
}
