namespace Korrin.Infrastructure;

/// A scene is about to be loaded.
public sealed record BeginLoadSceneSignal(string SceneName, bool IsAdditive = false);

/// A scene has come in.
public sealed record SceneLoadedSignal(string SceneName, bool IsAdditive);

/// A scene is about to go.
public sealed record BeginUnloadSceneSignal(string SceneName);

/// A scene has gone.
public sealed record SceneUnloadedSignal(string SceneName);
