namespace Engine.Navigation;

/// A rectangle of cells that can be crossed freely.
internal readonly record struct GroundPatch(byte Left, byte Near, byte Right, byte Far, byte Area);
