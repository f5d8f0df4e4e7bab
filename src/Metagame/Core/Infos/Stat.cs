namespace Korrin.Common.Metagame.Core;

/// A named number of a hero, gadget or enemy.
public sealed class Stat(string name, float value)
{
    public string Name { get; private set; } = name;
    public float Value { get; set; } = value;
}
