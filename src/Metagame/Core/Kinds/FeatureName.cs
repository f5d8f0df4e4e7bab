namespace Korrin.Common.Metagame.Core;

/// Features that get a screen of their own when they open.
public enum FeatureName
{
    Heroes,
    Progression,
}
