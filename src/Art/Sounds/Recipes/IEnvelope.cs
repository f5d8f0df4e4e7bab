namespace Art.Sounds;

/// Shapes how loud a layer is from its start to its end.
public interface IEnvelope : ILasting;
