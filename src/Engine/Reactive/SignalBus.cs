namespace Engine.Signals;

/// Delivers signals inside the fire call, in order of subscription. What it does not declare goes to its parent.
public sealed class SignalBus(SignalBus? parent = null)
{
    private readonly Dictionary<Type, Channel> _channels = [];

    public SignalBus? Parent => parent;

    /// Allows a type to be fired and heard here. The first declaration counts. Classes share their compiled code; each struct would have
    /// its own compiled while the game starts.
    public void Declare(Type signal, bool warnsWhenUnheard = false)
    {
        if (signal.IsValueType)
            throw new ArgumentException($"The signal {signal.Name} is a struct and should be a class.", nameof(signal));
        _channels.TryAdd(signal, new Channel(warnsWhenUnheard));
    }

    /// Whether the signal is declared here; the parent is not asked.
    public bool Declares(Type signal) => _channels.ContainsKey(signal);

    /// Tells the subscribers of exactly this type, not of its interfaces. An
    /// undeclared type is an error; an error in a listener ends the call.
    public void Fire<T>(T signal) => FireAs(typeof(T), signal!);

    /// Tells the subscribers of one type that the signal is, such as an interface.
    public void FireAs(Type type, object signal)
    {
        if (!type.IsInstanceOfType(signal))
            throw new ArgumentException($"A {signal.GetType().Name} is no {type.Name}.", nameof(signal));
        var channel = ChannelOf(type);
        var listeners = channel.Listeners;
        if (listeners.Length == 0)
            channel.TellUnheard(type);
        foreach (var listener in listeners)
            listener.Tell(signal);
    }

    /// Adds a listener. The same method of the same object twice is an error.
    public void Subscribe<T>(Action<T> listener) => ChannelOf(typeof(T)).Add(new(listener, signal => listener((T)signal)), typeof(T));

    public void Subscribe<T>(Action listener) => ChannelOf(typeof(T)).Add(new(listener, _ => listener()), typeof(T));

    /// Removes a listener; false when it did not listen.
    public bool Unsubscribe<T>(Action<T> listener) => Find(typeof(T))?.Remove(listener) ?? false;

    public bool Unsubscribe<T>(Action listener) => Find(typeof(T))?.Remove(listener) ?? false;

    private Channel? Find(Type signal) => _channels.TryGetValue(signal, out var channel) ? channel : parent?.Find(signal);

    private Channel ChannelOf(Type signal) =>
        Find(signal) ?? throw new InvalidOperationException($"The signal {signal.Name} is not declared.");

    private readonly record struct Listener(Delegate Call, Action<object> Tell);

    /// The listeners of one type. A change makes a new list, so a call that is under way goes on with its own.
    private sealed class Channel(bool warnsWhenUnheard)
    {
        public Listener[] Listeners { get; private set; } = [];

        public void Add(Listener listener, Type signal)
        {
            if (Listeners.Any(known => known.Call.Equals(listener.Call)))
                throw new InvalidOperationException(
                    $"{listener.Call.Method.DeclaringType?.Name}.{listener.Call.Method.Name} listens to {signal.Name} already."
                );
            Listeners = [.. Listeners, listener];
        }

        public bool Remove(Delegate call)
        {
            var left = Array.FindAll(Listeners, listener => !listener.Call.Equals(call));
            if (left.Length == Listeners.Length)
                return false;
            Listeners = left;
            return true;
        }

        public void TellUnheard(Type signal)
        {
            if (warnsWhenUnheard && Current.HostOrNone is not { IsEnding: true })
                Current.Log.Warning($"Nobody listens to {signal.Name}.");
        }
    }
}
