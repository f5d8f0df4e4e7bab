namespace Korrin.Units.CoreUnit;

/// The size of a unit's capsule, from its feet and at its own scale.
public sealed record CharacterControllerConfig(Vector3 Center, float Radius, float Height);
