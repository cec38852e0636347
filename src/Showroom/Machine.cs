/*
 * Builds a machine with three wheels out of plain shapes and spins it. Show makes the wheels,
 * sparks and case, hands wheels and sparks to the SpinnerCollector, and then puts a Spinner on a
 * dialog that stays off until it has its machine and button. Begin sets up the prizes and the
 * motion, binds each face to an angle and starts the first spin without waiting for a press.
 * OnStart draws the result before the base class sets the wheels going.
 */
namespace Showroom;

/// <summary>Three wheels that stop at what chance has drawn.</summary>
internal static class Machine
{
    /// <summary>
    /// The number of colours sets the number of faces, here eight at 45 degrees from each other.
    /// MakeWheel, totalFace and Bind all count by this array, so a colour's index is also its face
    /// number.
    /// </summary>
    private static readonly string[] faces = ["#d94f3d", "#e8b93c", "#5aa84f", "#3f86c9", "#8a5cc2", "#e0803a", "#3fb0a4", "#4a4f5c"];

    public static void Show()
    {
        Room.Open(new Vector3(0, 2, -6.5f), new Vector3(0, 1.2f, 0));
        var machine = new GameObject("Machine");
        var collector = machine.Add<SpinnerCollector>();
        collector.ModelObject = machine;
        collector.WheelObjects = [.. Enumerable.Range(0, 3).Select(i => MakeWheel(machine, i))];
        // The wheels must exist by now, since each spark is placed by the position of its wheel.
        collector.WheelParticles = Array.ConvertAll(collector.WheelObjects, wheel => MakeSparks(machine, wheel));
        MakeCase(machine);

        var canvas = Canvas.Make("Screen").GameObject;
        var dialog = RectTransform.Make("Dialog", canvas);
        dialog.SetActive(false);
        var spinner = dialog.Add<Spinner>();
        spinner.Use(machine, Room.Widget("MainButton", dialog, new Vector2(-20, 290), null, "Spin").Get<Button>()!);
        dialog.SetActive(true);
        // Begin isn't awaited, so Show can return before the prizes are ready.
        spinner.Begin().Forget();
    }

    private static GameObject MakeWheel(GameObject machine, int index)
    {
        var wheel = new GameObject("Wheel", machine);
        // Indexes 0, 1 and 2 give x = -1.3, 0 and 1.3, which centres the middle wheel.
        wheel.Transform.LocalPosition = new Vector3((index - 1) * 1.3f, 1.5f, 0);
        var model = Definition.Make<Model>($"Wheel {index}");
        // The tube's rings lie along Y, so a quarter turn about Z lays it on its side, with its
        // axis along X like an axle.
        model.shapes.Add(new ModelShape
        {
            kind = ShapeKind.Tube,
            colour = "#5b4636",
            sides = 32,
            turn = new Vector3(0, 0, 90),
            rings = [new Ring(new Vector3(0, -0.6f, 0), 0.84f, 0.84f, null), new Ring(new Vector3(0, 0.6f, 0), 0.84f, 0.84f, null)],
        });
        for (var i = 0; i < faces.Length; i++)
        {
            var angle = i * 360f / faces.Length;
            // Face 0 looks along -Z, towards the camera, and the others follow around the X axis;
            // face 2 is a quarter turn on.
            var outwards = Vector3.Transform(-Vector3.UnitZ, Angles.FromEuler(angle, 0, 0));
            // At a distance of 0.85, eight flat sides have room for about 0.70 each, so plates
            // 0.68 high almost meet. More colours would make them overlap unless this height
            // shrinks.
            model.shapes.Add(new ModelShape
            {
                size = new Vector3(1.1f, 0.68f, 0.1f),
                at = outwards * 0.85f,
                turn = new Vector3(angle, 0, 0),
                colour = "#f1e8d4",
                bevel = 0.02f,
                mottle = 0
            });
            // Even faces carry a ball and odd ones a box. Boxes 1 and 5 are turned by 45 degrees
            // into diamonds, while 3 and 7 stay square.
            model.shapes.Add(new ModelShape
            {
                kind = i % 2 == 0 ? ShapeKind.Ball : ShapeKind.Box,
                size = i % 2 == 0 ? new Vector3(0.5f, 0.5f, 0.12f) : new Vector3(0.36f, 0.36f, 0.1f),
                at = outwards * 0.9f,
                turn = new Vector3(angle, 0, i % 4 == 1 ? 45 : 0),
                colour = faces[i],
                detail = 3,
                mottle = 0,
                smooth = i % 2 == 0,
            });
        }
        wheel.Add<ModelView>().Model = model;
        return wheel;
    }

    private static Particles MakeSparks(GameObject machine, GameObject wheel)
    {
        var sparks = Assets.Instantiate("HitSparks", machine)!;
        // The shift along -Z brings the sparks in front of the wheel's faces, on the camera's
        // side.
        sparks.Transform.Position = wheel.Transform.Position - new Vector3(0, 0, 1.2f);
        // One effect can hold several particle systems, and each would otherwise be free to play
        // as soon as the page opens.
        foreach (var particles in sparks.GetAllInChildren<Particles>())
            particles.PlaysAtStart = false;
        return sparks.Get<Particles>()!;
    }

    // Only the faces in the middle can be seen.
    private static void MakeCase(GameObject machine)
    {
        var model = Definition.Make<Model>("Case");
        // This top block reaches from 2.05 to 2.85 and the next one from 0 to 1, which leaves a
        // gap around the wheels' centre at 1.5.
        model.shapes.Add(new ModelShape { size = new Vector3(4.7f, 0.8f, 2.3f), at = new Vector3(0, 2.45f, 0), colour = "#8c3b34", bevel = 0.08f });
        model.shapes.Add(new ModelShape { size = new Vector3(4.7f, 1, 2.3f), at = new Vector3(0, 0.5f, 0), colour = "#8c3b34", bevel = 0.08f });
        model.shapes.Add(new ModelShape { size = new Vector3(0.35f, 1.1f, 2.2f), at = new Vector3(2.15f, 1.5f, 0), colour = "#d2a24c", pair = true });
        model.shapes.Add(new ModelShape { size = new Vector3(4.3f, 1.4f, 0.1f), at = new Vector3(0, 1.5f, 1), colour = "#3a2a24" });
        new GameObject("Case", machine).Add<ModelView>().Model = model;
    }

    private sealed class Prize : RandomMachineMasterData;

    private sealed class Prizes : RandomMachineController<Prize>;

    private sealed class Spinner : SpinnerView<Prizes, Prize>
    {
        public override string machineAssetKey => "";

        public void Use(GameObject machine, Button button) => (machineObject, startButton) = (machine, button);

        public async Task Begin()
        {
            var prizes = new Prizes();
            prizes.Init([new Prize { id = 1, chance = 5000 }, new Prize { id = 2, chance = 5000 }]);
            await Init(prizes);
            InitSpinnerPhysicalData(new SpinnerPhysicalData
            {
                eulerAngleEach = Vector3.UnitX,
                accelerate = [500, 400, 300],
                maxSpeed = 900,
                runingTime = 1,
                totalFace = faces.Length,
            });
            // A face sits at its own angle, so the wheel has to turn by the rest of the circle to
            // bring it to the front: face 0 gets 360, face 2 gets 270 and face 7 gets 45. The
            // angle is repeated three times, once for each wheel.
            for (uint face = 0; face < faces.Length; face++)
                Bind(face, [.. Enumerable.Repeat(360 - face * 360f / faces.Length, 3)]);
            SetCondition(1, 3, 1);
            SetCondition(2, 2, 3);
            OnStart();
        }

        public override void OnStart()
        {
            // The result has to be set first, as the spin that follows ends on it.
            SetResult(controller.RandomResult());
            base.OnStart();
        }
    }
}
