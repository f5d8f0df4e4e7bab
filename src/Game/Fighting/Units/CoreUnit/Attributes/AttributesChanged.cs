/*
 * Carries no arguments, so listeners must read the attributes anew.
 */
namespace Korrin.Units.CoreUnit;

public delegate void AttributesChanged();
