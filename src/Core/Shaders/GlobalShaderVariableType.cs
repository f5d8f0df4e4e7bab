/*
 * Tells which kind of value a shader variable takes; Float, being zero, is also what
 * GetVariableType returns for an unknown name.
 */
namespace Utility;

public enum GlobalShaderVariableType
{
    Float,
    Integer,
    Color,
    Vector,
    Texture,
}
