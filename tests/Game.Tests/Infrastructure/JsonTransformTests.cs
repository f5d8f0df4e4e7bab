using Newtonsoft.Json.Linq;

namespace Korrin.Tests.Infrastructure;

public class JsonTransformTests
{
    [Theory]
    [InlineData(
        """{ "Price": 5, "Shop": { "Open": true } }""",
        """{ "Price": 5, "Heroes": [ { "Id": "Vezi", "Health": 640 }, { "Id": "Ruror", "Health": 560 } ], "Shop": { "Name": "Ada", "Open": true } }"""
    )]
    [InlineData(
        """{ "Heroes": [ { "Id": "Teo" } ] }""",
        """{ "Price": 1, "Heroes": [ { "Id": "Vezi", "Health": 640 }, { "Id": "Ruror", "Health": 560 }, { "Id": "Teo" } ], "Shop": { "Name": "Ada" } }"""
    )]
    [InlineData(
        """{ "@remove": ["Price", "Shop"] }""",
        """{ "Heroes": [ { "Id": "Vezi", "Health": 640 }, { "Id": "Ruror", "Health": 560 } ] }"""
    )]
    [InlineData(
        """{ "@merge": { "@path": "$.Heroes[?(@.Id == 'Vezi')]", "@value": { "Health": 700 } }, "@remove": { "@path": "$.Heroes[1]" } }""",
        """{ "Price": 1, "Heroes": [ { "Id": "Vezi", "Health": 700 } ], "Shop": { "Name": "Ada" } }"""
    )]
    [InlineData(
        """{ "Shop": { "@rename": { "Name": "Owner" } }, "@replace": { "@path": "$.Heroes", "@value": [] } }""",
        """{ "Price": 1, "Heroes": [], "Shop": { "Owner": "Ada" } }"""
    )]
    public void A_document_changes_as_another_one_says(string transformation, string expected)
    {
        var document = JObject.Parse(
            """{ "Price": 1, "Heroes": [ { "Id": "Vezi", "Health": 640 }, { "Id": "Ruror", "Health": 560 } ], "Shop": { "Name": "Ada" } }"""
        );
        JsonTransform.Apply(JObject.Parse(transformation), document);
        Assert.Equal(JObject.Parse(expected).ToString(), document.ToString());
    }
}
