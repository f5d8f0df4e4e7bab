namespace Engine.Scenes;

/// Calls the components' frame hooks, and OnStarted before the first one.
internal sealed class FrameHooks
{
    private readonly FrameList _frame = new(0, static component => component.CallFrame());
    private readonly FrameList _late = new(1, static component => component.CallLateFrame());
    private readonly FrameList _fixed = new(2, static component => component.CallFixedStep());
    private readonly List<SceneComponent> _toStart = [];

    public void Add(SceneComponent component, Hooks hooks)
    {
        if (!component.IsStarted)
            _toStart.Add(component);
        Each(component, hooks, static (list, component) => list.Add(component));
    }

    public void Remove(SceneComponent component, Hooks hooks) => Each(component, hooks, static (list, component) => list.Remove(component));

    /// Updates whether the component's hooks are skipped.
    public void Rest(SceneComponent component, Hooks hooks) => Each(component, hooks, static (list, component) => list.Rest(component));

    public void CallFrame() => Call(_frame);

    public void CallLateFrame() => Call(_late);

    public void CallFixedStep() => Call(_fixed);

    /// Applies a change to each list in which the component has a hook.
    private void Each(SceneComponent component, Hooks hooks, Action<FrameList, SceneComponent> change)
    {
        if (hooks.HasFlag(Hooks.Frame))
            change(_frame, component);
        if (hooks.HasFlag(Hooks.LateFrame))
            change(_late, component);
        if (hooks.HasFlag(Hooks.FixedStep))
            change(_fixed, component);
    }

    private void Call(FrameList list)
    {
        for (var i = 0; i < _toStart.Count; i++)
            _toStart[i].Start();
        if (_toStart.Count > 0)
            Current.Host.Late?.Done("Starting components");
        _toStart.Clear();
        list.CallAll();
    }
}
