using System.Diagnostics.CodeAnalysis;
using System.Runtime.CompilerServices;

namespace Korrin.Common.Metagame.Core;

/// Checks that an id has a value.
public static class EntityIdChecks
{
    public static T NotEmpty<T>([NotNull] this T? id, [CallerArgumentExpression(nameof(id))] string argumentName = "")
        where T : EntityId<string>
    {
        AssertUtils.NotEmpty(id?.ToString(), argumentName);
        return id!;
    }
}
