using System.ComponentModel;

namespace Korrin.Cheats;

/// The base of options that change by themselves: announced properties are read again.
public abstract class LiveCheatOptions : ICheatOptions, INotifyPropertyChanged
{
    public event PropertyChangedEventHandler? PropertyChanged;

    public virtual bool IsEnabled => true;

    protected void Announce(params ReadOnlySpan<string> names)
    {
        foreach (var name in names)
            PropertyChanged?.Invoke(this, new(name));
    }
}
