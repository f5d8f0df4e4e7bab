namespace Korrin.Session;

public readonly record struct OpenBeachBasketLootBoxSignal(int Id) : IConditionalEnvironmentUpdateSignal, IActivityCompletedSignal;

public readonly record struct OpenChestLootBoxSignal(int Id, SceneId SceneId) : IActivityCompletedSignal;

public readonly record struct OpenGraffitiLootBoxSignal(int Id, SceneId SceneId) : IActivityCompletedSignal;
