namespace Korrin.Common.Metagame.Core;

public enum OrderingInShopCategory
{
    Left,
    Center,
    Right,
}
