/*
 * Tells which gadget was obtained, equipped or unequipped; the common base lets a handler treat
 * the three alike.
 */
namespace Korrin.Common.Metagame.Entities;

public abstract record GadgetSignal(GadgetId GadgetId);

public sealed record GadgetObtainedSignal(GadgetId GadgetId) : GadgetSignal(GadgetId);

public sealed record GadgetEquippedSignal(GadgetId GadgetId) : GadgetSignal(GadgetId);

public sealed record GadgetUnequippedSignal(GadgetId GadgetId) : GadgetSignal(GadgetId);
