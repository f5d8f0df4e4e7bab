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
    private readonly ConditionalWeakTable<CompanionController, ICompanionDialogueService> _services = [];

    public ICompanionDialogueService GetDialogues(CompanionController controller, CompanionDialoguesConfig config)
    {
        var service = _services.GetValue(
            controller,
            companion => new CompanionDialogueService(companion.Unit, uiHintService, playerProvider, _floor)
        );
        service.SetConfig(config);
        return service;
    }
}
