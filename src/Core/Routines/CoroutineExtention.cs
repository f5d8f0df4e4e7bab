namespace DefaultUtils;

/// Routines for common timed work. They are returned without being started, unless a parent is given to run them.
public static class CoroutineExtention
{
    private const float FlickerSpeed = 20;
    private const float FlickerStart = 15;

    public static Routine WaitAndStart(float time, Action? act)
    {
        yield return Wait.Seconds(time);
        act?.Invoke();
    }

    public static Routine WaitAndStart(this SceneComponent parent, float time, Action? act) => parent.StartRoutine(WaitAndStart(time, act));

    public static Routine WaitAndStartWithState<T>(float time, T state, Action<T>? act)
    {
        yield return Wait.Seconds(time);
        act?.Invoke(state);
    }

    /// Runs an action after a time. The returned container can stop it.
    public static ICoroutineContainer WaitAndStartInContainer(float time, Action? act) => InContainer(WaitAndStart(time, act));

    public static ICoroutineContainer WaitAndStartInContainer<T>(float time, T state, Action<T>? action) =>
        InContainer(WaitAndStartWithState(time, state, action));

    public static Routine WaitForFramesAndStart(int frames, Action? act)
    {
        for (var i = 0; i < frames; i++)
            yield return Wait.Frame;
        act?.Invoke();
    }

    /// Runs an action after so many real seconds of play: slow motion does not delay it, a pause does.
    public static Routine WaitForRealTimeAndStart(float time, Action? action)
    {
        yield return Wait.UnslowedSeconds(time);
        action?.Invoke();
    }

    public static Routine WaitForEndOfFrameAndStart(Action? act)
    {
        yield return Wait.EndOfFrame;
        act?.Invoke();
    }

    public static Routine WaitEndOfFrameAndStart(this SceneComponent parent, Action? act) =>
        parent.StartRoutine(WaitForEndOfFrameAndStart(act));

    /// Calls with a progress from 0 to exactly 1, once a frame; the end comes a frame later.
    public static Routine StartLerp(float time, Action<float>? func, Action? endFunc = null, bool useRealtime = false) =>
        Lerp(func, time, static (call, progress) => call?.Invoke(progress), useRealtime, endFunc);

    public static Routine StartLerp(
        this SceneComponent parent,
        float duration,
        Action<float>? act,
        Action? finalFunction = null,
        bool useRealtime = false
    ) => parent.StartRoutine(StartLerp(duration, act, finalFunction, useRealtime));

    public static Routine Lerp<T>(T state, float time, Action<T, float>? func, bool useRealtime = false, Action? complete = null)
    {
        var elapsed = 0f;
        float progress;
        do
        {
            progress = Share(elapsed, time);
            func?.Invoke(state, progress);
            yield return Wait.Frame;
            elapsed += useRealtime ? Clock.RealDelta : Clock.Delta;
        } while (progress < 1);
        complete?.Invoke();
    }

    /// Like `StartLerp`, but only a pause stops it: slow motion does not slow it down.
    public static Routine UnslowedLerp(float time, Action<float> func)
    {
        for (var elapsed = 0f; elapsed < time; elapsed += Clock.UnslowedDelta)
        {
            func(elapsed / time);
            yield return Wait.Frame;
        }
        func(1);
        yield return Wait.Frame;
    }

    /// Calls twice with each progress: in the frame's update and at its end.
    public static Routine EndOfFrameLerp(float time, Action<float>? func, Action? endFunc = null)
    {
        var elapsed = 0f;
        float progress;
        do
        {
            progress = Share(elapsed, time);
            func?.Invoke(progress);
            yield return Wait.EndOfFrame;
            func?.Invoke(progress);
            elapsed += Clock.Delta;
        } while (progress < 1);
        endFunc?.Invoke();
    }

    /// Replaces all scenes, or adds to them.
    public static Routine LoadScene(string scene, float delay = 0, bool add = false)
    {
        if (delay > 0)
            yield return Wait.Seconds(delay);
        yield return Wait.For(Scenes.Load(scene, add));
    }

    public static Routine LoadScene(this SceneComponent parent, string scene, float delay = 0, bool add = false) =>
        parent.StartRoutine(LoadScene(scene, delay, add));

    /// Lets meshes blink, faster and faster within the first second, and leaves all of them visible.
    public static Routine FlickerCoroutine(IReadOnlyList<Renderer> meshes, float delayBeforeStart, float duration, Action? act = null)
    {
        yield return Wait.Seconds(delayBeforeStart);
        var wave = 0f;
        for (var time = 0f; time < duration && meshes.Count > 0; time += Clock.Delta)
        {
            var strength = (1 - MathF.Cos(time * MathF.PI / 2)).Clamped01;
            wave += (strength * FlickerSpeed + FlickerStart) * Clock.Delta;
            Show(meshes, MathF.Sin(wave) > 0);
            yield return Wait.Frame;
        }
        Show(meshes, true);
        act?.Invoke();
    }

    public static Routine SetLocalPosition(this Transform transform, Vector3 to, float duration, Curve? curve = null)
    {
        var from = transform.LocalPosition;
        for (var elapsed = 0f; elapsed <= duration; )
        {
            elapsed += Clock.Delta;
            yield return Wait.Frame;
            var progress = Share(elapsed, duration);
            transform.LocalPosition = Vector3.Blend(from, to, curve?.At(progress) ?? progress);
        }
    }

    public static CoroutineSequence SequenceCoroutine(this SceneComponent behaviour) => new(behaviour);

    private static float Share(float elapsed, float time) => time > 0 ? MathF.Min(elapsed / time, 1) : 1;

    private static void Show(IReadOnlyList<Renderer> meshes, bool visible)
    {
        foreach (var mesh in meshes)
            if (mesh.IsAlive)
                mesh.IsOn = visible;
    }

    private static CoroutineContainer InContainer(Routine routine)
    {
        var lane = new CoroutineContainer();
        lane.Start(routine);
        return lane;
    }
}
