/*
 * Contracts for commands that carry one to four arguments, with a type for each count because C#
 * has no generics of variable length. Whoever executes a command and whoever listens need to share
 * only the interface.
 */
namespace Korrin.UI;

/// A command with arguments.
public interface INotifyCommand<T>
{
    void Execute(T value);
    void AddListener(Action<T> listener);
    void RemoveListener(Action<T> listener);
}

public interface INotifyCommand<T1, T2>
{
    void Execute(T1 first, T2 second);
    void AddListener(Action<T1, T2> listener);
    void RemoveListener(Action<T1, T2> listener);
}

public interface INotifyCommand<T1, T2, T3>
{
    void Execute(T1 first, T2 second, T3 third);
    void AddListener(Action<T1, T2, T3> listener);
    void RemoveListener(Action<T1, T2, T3> listener);
}

public interface INotifyCommand<T1, T2, T3, T4>
{
    void Execute(T1 first, T2 second, T3 third, T4 fourth);
    void AddListener(Action<T1, T2, T3, T4> listener);
    void RemoveListener(Action<T1, T2, T3, T4> listener);
}
