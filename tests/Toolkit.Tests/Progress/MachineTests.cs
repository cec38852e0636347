/*
 * Tests a prize draw by chance and the spinner that turns wheels until they show the outcome. The
 * first test asks the controller alone which result a drawn number gives. The others build a
 * spinner view around a machine object: one runs it step by step to the end and reads the wheel
 * angles, the other checks who owns the machine when the view closes.
 */
using Engine.Pictures;
using Engine.Space;

public class MachineTests : EngineTest
{
    /// <summary>
    /// The chances add up to bounds: up to 2500 is result 1, from 2501 result 2, from 5001 result
    /// 3. Results count from 1 and are not prize ids. 9999 lies beyond the sum of 7500 and gives 4,
    /// one past the last prize.
    /// </summary>
    [Theory]
    [InlineData(0, 1)]
    [InlineData(2500, 1)]
    [InlineData(2501, 2)]
    [InlineData(5001, 3)]
    [InlineData(9999, 4)]
    public void ChancesDecide(int drawn, uint result)
    {
        var machine = new RandomMachineController<Prize>();
        machine.Init([new Prize { id = 7, chance = 2500 }, new Prize { id = 8, chance = 2500 }, new Prize { id = 9, chance = 2500 }]);
        Assert.Equal(result, machine.Choose(drawn));
    }

    [Theory]
    [InlineData(3, 3)]
    [InlineData(2, 3)]
    [InlineData(0, 3)]
    public void WheelsStopAtTheirResult(int count, int wheels)
    {
        var machine = new GameObject("Machine");
        var collector = machine.Add<SpinnerCollector>();
        collector.ModelObject = machine;
        collector.WheelObjects = [.. Enumerable.Range(0, wheels).Select(_ => new GameObject("Wheel", machine))];
        var views = Array.ConvertAll(collector.WheelObjects, wheel => wheel.Add<MeshView>());
        var spinner = new GameObject("Panel").Add<Spinner>();
        spinner.Machine = machine;
        Finish(spinner.Init(new RandomMachineController<Prize>()));
        spinner.InitSpinnerPhysicalData(new SpinnerPhysicalData
        {
            eulerAngleEach = new Vector3(0, 0, 45),
            accelerate = [.. Enumerable.Repeat(900f, wheels)],
            maxSpeed = 720,
            runingTime = 0.5f,
            totalFace = 5,
        });
        // Eight faces, 45 degrees apart, fill the circle: face 0 rests at 359.5, face 1 at 314.5,
        // and face 7 at 44.5.
        for (uint face = 0; face < 8; face++)
            spinner.Bind(face, [.. Enumerable.Repeat(359.5f - face * 45, wheels)]);
        spinner.SetCondition(1, count, 0);
        spinner.SetResult(1);
        spinner.OnStart();
        var seen = new HashSet<RandomMachineState>();
        // The first pass runs whatever the state is. The limit of 400 steps, under 7 seconds of
        // engine time, turns a wheel that never stops into a failed assertion instead of an
        // endless loop.
        for (var i = 0; i < 400 && (i == 0 || spinner.CurrentState != RandomMachineState.Idle); i++)
        {
            seen.Add(spinner.CurrentState);
            Step(seconds: 1 / 60.0);
        }
        Assert.Equal(RandomMachineState.Idle, spinner.CurrentState);
        Assert.Equal(4, seen.Count);
        // Rounding removes small float errors, so the angles can be compared exactly.
        var angles = collector.WheelObjects.Select(wheel => MathF.Round(wheel.Transform.LocalEuler.Z, 1)).ToArray();
        Assert.Equal(count, angles.Count(angle => angle == 359.5f));
        // The wheels that don't show face 0 must all differ from each other: with a count of 0,
        // three different faces, so no accidental match appears.
        Assert.Equal(wheels - count, angles.Where(angle => angle != 359.5f).Distinct().Count());
        Assert.All(views, view => Assert.True(view.Material.glow > 0));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void OnlyAMachineThatItMadeGoesWithTheDialog(bool wasThere)
    {
        ContentFolder.Open("template Reels\n+ BoxCollider\n");
        var spinner = new GameObject("Panel").Add<Spinner>();
        if (wasThere)
            spinner.Machine = new GameObject("Reels").Add<BoxCollider>().GameObject;
        Finish(spinner.Init(new RandomMachineController<Prize>()));
        // One collider in both cases: Init loads the template only if no machine was set.
        Assert.Single(Scenes.FindAll<BoxCollider>());
        spinner.Close();
        Step(2);
        // Closing removes a machine that the view loaded, but leaves one that was handed to it.
        Assert.Equal(wasThere, Scenes.FindFirst<BoxCollider>() is not null);
    }

    private sealed class Prize : RandomMachineMasterData;

    private sealed class Spinner : SpinnerView<RandomMachineController<Prize>, Prize>
    {
        public override string machineAssetKey => "Reels";

        public GameObject Machine { set => machineObject = value; }
    }
}
