namespace Art.Sounds;

/// Changes the loudness of a layer from its start to its end.
public interface IEnvelope : ILasting;
