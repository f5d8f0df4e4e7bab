namespace DefaultUtils;

/// One value kept among the preferences: read on first use, written with every change.
public abstract class StorageData<T>(string datakey, bool autoSave = true, T? defaultValue = default)
{
    private bool _isRead;
    private T? _value;

    private event Func<T?>? Getter;
    private event Action<T?>? Setter;
    private event Action? Changed;

    /// Whether each change is written at once. Else changes wait for `Save`.
    public bool AutoSave { get; set; } = autoSave;

    protected T? DefaultValue => defaultValue;
    protected string Key => datakey;

    public T? Value
    {
        get
        {
            if (!_isRead)
                Init();
            return Getter is null ? _value : Getter();
        }
        set
        {
            _isRead = true;
            _value = value;
            Setter?.Invoke(value);
            Changed?.Invoke();
            if (AutoSave)
                Save();
        }
    }

    /// Reads the stored value, also a second time.
    public void Init()
    {
        _value = Read();
        _isRead = true;
    }

    public void Save()
    {
        if (!_isRead)
            Init();
        Write(_value);
    }

    protected abstract T? Read();
    protected abstract void Write(T? value);

    /// Adds a listener, which is called once now and after each change.
    public void RegisterSetValueCallback(Action a)
    {
        Changed += a;
        Changed();
    }

    public void UnregisterSetValueCallback(Action a) => Changed -= a;

    /// Replaces the stored value by the callback's result; the callback registered last counts.
    public void RegisterGetter(Func<T?> a) => Getter += a;

    public void UnregisterGetter(Func<T?> a) => Getter -= a;

    /// Adds a listener, which is called with the present value now and with each new one.
    public void RegisterSetter(Action<T?> a)
    {
        Setter += a;
        Setter(Value);
    }

    public void UnregisterSetter(Action<T?> a) => Setter -= a;
}
