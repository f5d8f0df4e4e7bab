namespace Korrin.Common.Metagame.Core;

public enum TimeMode
{
    Day,
    Night,
}
