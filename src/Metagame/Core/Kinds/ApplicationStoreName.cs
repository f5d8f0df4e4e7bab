namespace Korrin.Common.Metagame.Core;

public enum ApplicationStoreName
{
    Apple,
    Google,
}
