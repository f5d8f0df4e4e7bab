/*
 * Tells signal listeners which container was opened; for chests and graffiti the scene is given
 * too.
 */
namespace Korrin.Session;

public sealed record OpenBeachBasketLootBoxSignal(int Id) : IConditionalEnvironmentUpdateSignal, IActivityCompletedSignal;

public sealed record OpenChestLootBoxSignal(int Id, SceneId SceneId) : IActivityCompletedSignal;

public sealed record OpenGraffitiLootBoxSignal(int Id, SceneId SceneId) : IActivityCompletedSignal;
