/*
 * Dresses the costumes to see that their bones and points are usable, and checks that the outfits
 * and enemies named in the configuration have one. The names are taken from the JSON text by
 * pattern, so the spelling and spacing of those files matter here.
 */
using System.Text.RegularExpressions;
using Art.Cast;

namespace Korrin.Tests;

/// All costumes below assets/Cast.
public sealed class CostumeTests : EngineTest
{
    private const int MostBones = 256;

    [Fact]
    public void Everybody_can_be_dressed()
    {
        var costumes = Assets.All<Costume>();
        // Without this an empty list would pass, as the loop would have nothing to check.
        Assert.True(costumes.Count > 50);
        Parallel.ForEach(
            costumes,
            costume =>
            {
                var wearer = costume.Dress();
                // The first node of a chain adds no bone of its own, so a chain of 5 nodes adds 4
                // to those of the body.
                Assert.True(
                    Bones.Count + wearer.Chains.Sum(chain => chain.Nodes.Length - 1) <= MostBones,
                    $"{costume.Path} has too many bones."
                );
                Assert.True(
                    wearer.Pieces.All(piece => Array.TrueForAll(piece.Points, point => float.IsFinite(point.LengthSquared()))),
                    $"{costume.Path} has a hole."
                );
            }
        );
    }

    [Fact]
    public void Every_outfit_and_every_enemy_has_a_costume()
    {
        var wanted = Assets
            .List("Configuration/Heroes")
            .SelectMany(path => Names(path, @"""SkinAssetId"": ""(\w+)"""))
            .Concat(Assets.List("Configuration/Enemies").SelectMany(path => Names(path, @"""Units"": \[""(\w+)""")));
        // Compared with an empty list, so that a failure shows the missing names.
        Assert.Equal([], wanted.Distinct().Where(id => Assets.Find<Costume>(id) is null));

        IEnumerable<string> Names(string path, string pattern) =>
            Regex.Matches(Assets.ReadText($"{path}.json"), pattern).Select(match => match.Groups[1].Value);
    }
}
