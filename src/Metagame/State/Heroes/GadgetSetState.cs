/*
 * Saves gadgets and the ids of equipped ones in two lists, which nothing here keeps in step.
 */
namespace Korrin.Common.Metagame.State;

public sealed class GadgetSetState
{
    public List<GadgetId> EquippedGadgets { get; set; } = [];
    public List<GadgetState> Gadgets { get; set; } = [];
}

public sealed class GadgetState
{
    public GadgetId Id { get; set; } = null!;
}
