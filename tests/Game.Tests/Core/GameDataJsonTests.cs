/*
 * Checks how game data is turned into JSON: as keys of a dictionary by
 * GameDataIntDictJsonConverter, and as whole objects by GameDataContractResolver.
 */
using Newtonsoft.Json;

namespace Core;

public class GameDataJsonTests : GameTest
{
    [Fact]
    public void AmountsAreNamedByTheirData()
    {
        var (strength, agility) = (MakeAttribute("Strength"), MakeAttribute("Agility"));
        // The converter finds attributes by name in this static collection, so they have to be
        // registered before anything is read.
        GameInstance.AddAttributes([strength, agility]);
        var converter = new GameDataIntDictJsonConverter<Torvane.Attribute>(GameInstance.Attributes);
        var amounts = new Dictionary<Torvane.Attribute, int> { [strength] = 3, [agility] = 5 };
        var text = JsonConvert.SerializeObject(amounts, converter);
        Assert.Equal("""{"Strength":3,"Agility":5}""", text);
        Assert.Equal(amounts, Read(text));
        // A name that no longer belongs to any attribute is skipped and the rest of the text stays
        // readable, but an empty name is an error.
        Assert.Empty(Read("""{"Gone":1}""")!);
        Assert.Throws<JsonSerializationException>(() => Read("""{"":1}"""));

        Dictionary<Torvane.Attribute, int>? Read(string json) =>
            JsonConvert.DeserializeObject<Dictionary<Torvane.Attribute, int>>(json, converter);
    }

    [Fact]
    public void DataIsWrittenByItsPlainProperties()
    {
        var sword = Make<GeneralItem>("Ore");
        // Set so that the icon's absence below cannot be due to a missing value.
        sword.icon = new Engine.Pictures.Sprite();
        // Data can refer back to itself; ignoring such loops keeps the serialiser from throwing.
        var text = JsonConvert.SerializeObject(sword, new JsonSerializerSettings
        {
            ContractResolver = new GameDataContractResolver(),
            ReferenceLoopHandling = ReferenceLoopHandling.Ignore,
        });
        Assert.Contains("\"Id\":\"Ore\"", text);
        Assert.DoesNotContain("defaultTitle", text);
        Assert.DoesNotContain("\"Icon\"", text);
    }
}
