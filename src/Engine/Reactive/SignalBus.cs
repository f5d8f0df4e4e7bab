namespace Engine.Signals;

/// Calls the subscribers of a signal directly, in order of subscription. Signals that are not declared here go to the parent.
public sealed class SignalBus(SignalBus? parent = null)
{
    private readonly Dictionary<Type, Channel> _channels = [];

    public SignalBus? Parent => parent;

    /// Declares a type, so that it can be fired and subscribed to here. The first declaration counts. Signals must be classes: these share
    /// their compiled code, while code for each struct would be compiled during the game's start.
    public void Declare(Type signal, bool warnsWhenUnheard = false)
    {
        if (signal.IsValueType)
            throw new ArgumentException($"The signal {signal.Name} is a struct and should be a class.", nameof(signal));
        _channels.TryAdd(signal, new Channel(warnsWhenUnheard));
    }

    /// Whether the signal is declared here, without regard to the parent.
    public bool Declares(Type signal) => _channels.ContainsKey(signal);

    /// Calls the subscribers of exactly this type, not of its interfaces. An undeclared type is an error. An error in a listener ends the
    /// call.
    public void Fire<T>(T signal) => FireAs(typeof(T), signal!);

    /// Calls the subscribers of one of the signal's types, such as an interface.
    public void FireAs(Type type, object signal)
    {
        if (!type.IsInstanceOfType(signal))
            throw new ArgumentException($"A {signal.GetType().Name} is no {type.Name}.", nameof(signal));
        var channel = ChannelOf(type);
        var listeners = channel.Listeners;
        if (listeners.Length == 0)
            channel.TellUnheard(type);
        foreach (var listener in listeners)
            if (listeners == channel.Listeners || Array.IndexOf(channel.Listeners, listener) >= 0) // an earlier one may have removed it
                listener.Tell(signal);
    }

    /// Adds a listener. Adding the same method of the same object twice is an error.
    public void Subscribe<T>(Action<T> listener) => ChannelOf(typeof(T)).Add(new(listener, signal => listener((T)signal)), typeof(T));

    public void Subscribe<T>(Action listener) => ChannelOf(typeof(T)).Add(new(listener, _ => listener()), typeof(T));

    /// Removes a listener. Returns false when it was not subscribed.
    public bool Unsubscribe<T>(Action<T> listener) => Find(typeof(T))?.Remove(listener) ?? false;

    public bool Unsubscribe<T>(Action listener) => Find(typeof(T))?.Remove(listener) ?? false;

    private Channel? Find(Type signal) => _channels.TryGetValue(signal, out var channel) ? channel : parent?.Find(signal);

    private Channel ChannelOf(Type signal) =>
        Find(signal) ?? throw new InvalidOperationException($"The signal {signal.Name} is not declared.");

    private readonly record struct Listener(Delegate Call, Action<object> Tell);

    /// The listeners of one type. Each change makes a new list, so that a running call continues with its own.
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
