using System.Runtime.CompilerServices;

namespace Korrin.Units;

public interface ICompanionDialogueServiceFactory
{
    ICompanionDialogueService GetDialogues(CompanionController controller, CompanionDialoguesConfig config);
}

/// Makes a companion's service, which it keeps as long as it lives: whoever has greeted once does not greet again.
public sealed class CompanionDialogueServiceFactory(IUiHintService uiHintService, IPlayerProvider playerProvider)
    : ICompanionDialogueServiceFactory
{
    /// Friends who come together speak one after the other.
    private readonly TaskGate _floor = new();

    /// A friend is made anew for every fight and every change of hero, but hello and its answer are heard once.
    private readonly HashSet<LocalizationId> _saidOnArrival = [];
    private readonly ConditionalWeakTable<CompanionController, ICompanionDialogueService> _services = [];

    public ICompanionDialogueService GetDialogues(CompanionController controller, CompanionDialoguesConfig config)
    {
        var service = _services.GetValue(
            controller,
            companion => new CompanionDialogueService(companion.Unit, uiHintService, playerProvider, _floor, _saidOnArrival)
        );
        service.SetConfig(config);
        return service;
    }
}
