namespace Korrin.Infrastructure;

/// A scene is about to be loaded, perhaps only beside the main one. Services that remove their objects with the main scene wait for
/// LeaveSceneSignal.
public sealed record BeginLoadSceneSignal(string SceneName);

/// The main scene and everything in it are about to be replaced by another scene.
public sealed record LeaveSceneSignal;

public sealed record SceneLoadedSignal(string SceneName, bool IsAdditive);

/// A scene is about to be unloaded.
public sealed record BeginUnloadSceneSignal(string SceneName);

public sealed record SceneUnloadedSignal(string SceneName);
