namespace Engine.Scenes;

/// Data with fields of its own that may name parts of the tree in which it is written. It is copied along, as records are,
/// so that the copy names the copy's parts. An asset with a document of its own is shared all the same.
public interface INamesParts;
