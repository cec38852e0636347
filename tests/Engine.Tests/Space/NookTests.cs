/*
 * Sends crowds of walkers into a prop from all around and checks that none stays caught in it. The
 * constructor opens the content and lays a floor with its top at 0; the test lets the walkers run
 * at the prop first, then sends those still near it in ever new directions until they are out.
 */
using System.Numerics;
using Engine.Space;

namespace Engine.Tests.Space;

/// <summary>Triangles are met only from outside, so a body may slip between two parts of a model and find no way back.</summary>
public class NookTests : EngineTest
{
    private const float Far = 14;
    private const float Out = 11;
    private const int Layer = 17;

    public NookTests()
    {
        Time.Provider = new SteppedTime(DateTimeOffset.UnixEpoch);
        Assets.Open(Path.Combine(FindProject(), "content"));
        var floor = new GameObject("Floor").Add<BoxCollider>();
        (floor.Size, floor.Transform.Position) = (new Vector3(90, 2, 90), new Vector3(0, -1, 0));
    }

    [Theory]
    [InlineData("HowlingWolf")]
    [InlineData("StoneBear")]
    [InlineData("Windmill")]
    [InlineData("WaterMill")]
    public void Whoever_runs_into_it_gets_away_again(string sight)
    {
        Assert.NotNull(Assets.Instantiate("Props/" + sight));
        // All walkers run at once to save time, so they mustn't block one another.
        Physics.IgnoreLayers(Layer, Layer, true);
        var walkers = new List<Walker>();
        for (var turn = 0; turn < 360; turn += 15)
        {
            for (var aside = -2f; aside <= 2; aside += 0.4f)
            {
                var (way, across) = (Ahead(turn) * Far, Ahead(turn + 90) * aside);
                var walker = Walker.Make(across - way + Vector3.UnitY * 0.05f);
                (walker.Target, walker.GameObject.Layer) = (across + way, Layer);
                walkers.Add(walker);
            }
        }
        Step(240, 1 / 60.0);
        // Steps of 100 degrees give 18 different headings, all multiples of 20, with a sharp turn
        // between one and the next. Whoever is out stops, so he can't run back in.
        for (var turn = 0; turn < 18 * 100; turn += 100)
        {
            foreach (var walker in walkers)
                walker.Target = IsOut(walker) ? null : walker.Feet + Ahead(turn) * Far * 2;
            Step(240, 1 / 60.0);
        }
        Assert.Equal("", string.Join("; ", walkers.Where(walker => !IsOut(walker)).Select(walker => $"{walker.Feet:0.0}").Distinct()));
    }

    private static bool IsOut(Walker walker) => (walker.Feet with { Y = 0 }).Length() > Out;

    private static Vector3 Ahead(float turn)
    {
        var (sine, cosine) = MathF.SinCos(turn * MathF.PI / 180);
        return new Vector3(sine, 0, cosine);
    }
}
