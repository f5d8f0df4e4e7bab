namespace Korrin.Common.Metagame.Core;

public enum RegularShopProductSize
{
    Small,
    Tall,
    Big,
}
