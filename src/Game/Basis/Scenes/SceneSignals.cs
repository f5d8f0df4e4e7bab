namespace Korrin.Infrastructure;

/// A scene is about to be loaded.
public readonly record struct BeginLoadSceneSignal(string SceneName, bool IsAdditive = false);

/// A scene has come in.
public readonly record struct SceneLoadedSignal(string SceneName, bool IsAdditive);

/// A scene is about to go.
public readonly record struct BeginUnloadSceneSignal(string SceneName);

/// A scene has gone.
public readonly record struct SceneUnloadedSignal(string SceneName);
