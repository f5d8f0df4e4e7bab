namespace Korrin.Common.Metagame.Core;

public interface ICloneable<out T>
{
    /// An independent copy.
    T Clone();
}
