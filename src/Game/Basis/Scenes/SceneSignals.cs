namespace Korrin.Infrastructure;

/// A scene is about to be loaded.
public sealed record BeginLoadSceneSignal(string SceneName, bool IsAdditive = false);

public sealed record SceneLoadedSignal(string SceneName, bool IsAdditive);

/// A scene is about to be unloaded.
public sealed record BeginUnloadSceneSignal(string SceneName);

public sealed record SceneUnloadedSignal(string SceneName);
