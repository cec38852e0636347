/*
 * Runs the WireNumberGenerator on a small program, then on the same program with one piece of text
 * replaced, and compares what it generates. Changes to what goes over the wire must alter the
 * result, and changes that stay inside a program must not.
 */
using Engine.Net;
using Generators;
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.CSharp;

/// <summary>Whoever would take messages for something else has another number.</summary>
public sealed class WireNumberTests
{
    /// <summary>
    /// Seal counts because a public field of a record uses it, while nothing here uses Weather. The
    /// two theories rely on that difference.
    /// </summary>
    private const string Code = """
        using Engine.Net;

        public class Door : NetworkBehaviour
        {
            private static readonly RemoteCall<Door, int> knock = new(CallTarget.Server, (door, times) => { });
            private readonly SyncField<int> height = new();
            private int visitors = 0;
        }

        public class Letter : INetRecord
        {
            public int stamps;
            public Seal seal;
            private int weight;

            // As it is.
            public void Serialize(NetWriter writer) => writer.WriteInt(stamps);

            public void Deserialize(NetReader reader) => stamps = reader.ReadInt();
        }

        public enum Seal { None, Red }

        public enum Weather { Sun, Rain }

        public static class Numbers
        {
            public const ushort Post = 7;
        }
        """;

    /// <summary>
    /// The runtime lists here the paths of the assemblies it may load, so the sample can use the
    /// engine's types as well.
    /// </summary>
    private static readonly MetadataReference[] libraries =
        [.. ((string)AppContext.GetData("TRUSTED_PLATFORM_ASSEMBLIES")!).Split(Path.PathSeparator).Select(path => MetadataReference.CreateFromFile(path))];

    [Theory]
    [InlineData("private int visitors", "private static readonly RemoteCall<Door> ring = new(CallTarget.Server, door => { });\nprivate int visitors")]
    [InlineData("RemoteCall<Door, int>", "RemoteCall<Door, long>")]
    [InlineData("SyncField<int> height", "SyncField<float> height")]
    [InlineData("public int stamps;", "public int stamps;\npublic int colour;")]
    [InlineData("writer.WriteInt", "writer.WritePackedInt")]
    [InlineData("None, Red", "None, Blue, Red")]
    [InlineData("Post = 7", "Post = 8")]
    public void What_travels_otherwise_changes_it(string former, string now) => Assert.NotEqual(NumberOf(Code), NumberOf(Code.Replace(former, now)));

    /// <summary>
    /// Each former text has to occur in Code letter by letter: if it didn't, nothing would be
    /// replaced and these cases would pass without testing anything.
    /// </summary>
    [Theory]
    [InlineData("visitors", "guests")]
    [InlineData("private int weight;", "")]
    [InlineData("// As it is.", "\n")]
    [InlineData("Sun, Rain", "Sun, Snow, Rain")]
    public void What_stays_at_home_does_not(string former, string now) => Assert.Equal(NumberOf(Code), NumberOf(Code.Replace(former, now)));

    [Fact]
    public void The_engine_has_one() => Assert.NotEqual(0, Edition.Of(typeof(Edition).Assembly).Number);

    /// <summary>
    /// The whole generated source is compared, not a number taken out of it. Single fails unless
    /// the generator adds just one tree.
    /// </summary>
    private static string NumberOf(string code)
    {
        var program = CSharpCompilation.Create("Program", [CSharpSyntaxTree.ParseText(code, path: "Program.cs")], libraries);
        var result = CSharpGeneratorDriver.Create(new WireNumberGenerator()).RunGenerators(program).GetRunResult();
        return result.GeneratedTrees.Single().ToString();
    }
}
