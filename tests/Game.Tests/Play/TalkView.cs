/*
 * Brings the hero up to people in the game's lands, opens talks with them and measures how well
 * both can be seen meanwhile. Run starts a host in a land through Enter, then hands its people to
 * GreetFromAllSides, which places the hero around them with Greet or lets Errand lead him with
 * GreetWhenLed. Both have Judge ask FreeShare for the free part of head and chest and FindFault
 * for a complaint. Talks, faults and shares gather in one instance and are printed at the end. Key
 * presses and placements are followed by steps of the game before anything is judged.
 */
using Brevant;
using Engine.Devices;
using Engine.Pictures;
using Engine.Space;

namespace Play;

/// <summary>Whether a player sees whom he talks to, with everybody in every land, from wherever he comes, also if he turns the view as he greets.</summary>
internal sealed class TalkView : Screens.ScreenTest
{
    private const double Frame = 1 / 30.0;
    private const int Directions = 8;
    private const float FindsRoom = 0.6f; // metres
    private const float Level = 0.5f; // metres up or down: he stands on no table
    private const float Chest = 1.2f;
    private const float WayToHim = 14; // metres
    private const int LongestWay = 900; // frames
    private const float FewSteps = 4;
    private const float Beside = 0.45f; // metres, as the camera sees them
    private const float Turning = 4; // degrees a frame, getting slower
    private const float HeadAndChest = 0.45f; // of his height
    private const float Free = 0.8f;

    private readonly string? folder;
    private bool isRiding;
    /// <summary>
    /// What MainLoop drew with before the constructor took it away; Film puts it back for one step.
    /// It stays null without a folder.
    /// </summary>
    private readonly Action? draw;
    private readonly FreeShare seen = new();
    private readonly Route route = new();
    private static readonly float[] aways = [2.4f, 1.3f];
    private static readonly float[] turns = [0, 75, -140]; // of the view, from straight ahead

    private readonly Dictionary<string, int> faults = [];
    private int talks;
    /// <summary>
    /// Sum of the shares, each a part of 1; Run divides it by the number of talks.
    /// </summary>
    private float free;

    private TalkView(string? folder)
    {
        this.folder = folder;
        if (folder is not null)
        {
            Directory.CreateDirectory(folder);
            if (!Desktop.Window.Open("Talks"))
                throw new InvalidOperationException("there is no screen");
            (draw, MainLoop.Draw, MainLoop.ReadDevices) = (MainLoop.Draw, null, null);
            Quality.Choose(2);
        }
    }

    /// <param name="folder">For a picture of each talk in which somebody isn't seen.</param>
    /// <param name="only">With whom or in which land, or with everybody.</param>
    /// <param name="isLed">Only from where the way to them ends by itself.</param>
    /// <param name="isRiding">From the saddle, and only from where he comes by himself.</param>
    public static int Run(string? folder, string? only, bool isLed, bool isRiding)
    {
        Log.ToConsole = false;
        // A dash means no folder: then no window opens and faults are told in words alone.
        using var trial = new TalkView(folder == "-" ? null : folder) { isRiding = isRiding };
        foreach (var land in GameInstance.MapInfos.Values.Where(land => Array.Exists(land.NpcSpawnDatas, person => IsMeant(land, person.NpcGraphKey))))
        {
            trial.Enter(land);
            // Made an array before the first talk, because the talks step the game while this loop
            // runs and the search must not run on over a changing scene.
            foreach (var npc in Scenes.FindAll<NpcEntity>().Where(npc => npc.Identity.IsSpawned && npc.Graph is not null && IsMeant(land, npc.Graph.Name)).ToArray())
                trial.GreetFromAllSides(npc, isLed);
        }
        Console.WriteLine($"{trial.talks} talks: " + string.Join(", ", trial.faults.Select(fault => $"{fault.Key} in {fault.Value}")));
        Console.WriteLine($"{100 * trial.free / Math.Max(trial.talks, 1):0} % of heads and chests are free");
        return 0;

        bool IsMeant(BaseMapInfo land, string? name) => only is null or "all" || only == name || only == land.Id;
    }

    /// <summary>
    /// Leaves a land that is still being played, then starts a new character at the start position
    /// of this one. It returns after the panels exist and the fade is over, so no talk is judged on
    /// a half dark screen.
    /// </summary>
    private void Enter(BaseMapInfo land)
    {
        if (GameInstance.PlayingCharacterEntity.Exists())
        {
            Manager.StopHost();
            ReachStart();
        }
        var character = NewCharacter("Guardian", "Ada");
        (character.Id, character.CurrentMapName, character.CurrentPosition) = (land.Id, land.Id, land.StartPosition);
        PlayAlone(character);
        StepUntil(() => Scenes.FindFirst<RequestsDialogPanel>() is not null && UIManager.Instance is { IsFadeIn: true, IsFading: false }, "no panels");
        Step(10);
        EndBeasts();
    }

    private void GreetFromAllSides(NpcEntity npc, bool isLed)
    {
        var (before, worst) = (talks, 1f);
        // One index counts through 8 directions, 2 distances and 3 turns, 48 greetings in all. For
        // 29 the direction is 5, the distance is entry 29 / 8 % 2 = 1, so 1.3 m, and the turn is
        // entry 29 / 8 / 2 = 1, so 75 degrees.
        for (var i = 0; !isLed && i < Directions * aways.Length * turns.Length; i++)
            worst = Math.Min(worst, Greet(npc, i % Directions, aways[i / Directions % aways.Length], turns[i / Directions / aways.Length]));
        // Four directions are enough for the long ways: 0, 2, 4 and 6, which are 0, 90, 180 and
        // 270 degrees. With isLed this is the one loop that runs.
        for (var i = 0; !isRiding && i < Directions; i += 2)
            worst = Math.Min(worst, GreetWhenLed(npc, i));
        Console.WriteLine($"{npc.Graph!.Name}: {talks - before} talks, {100 * worst:0} % at least");
    }

    /// <summary>
    /// Gives the smallest free share of this greeting. Where he can't stand or no talk opens it
    /// gives 1, which leaves the worst share as it is, and Judge isn't asked, so it doesn't count
    /// as a talk either.
    /// </summary>
    private float Greet(NpcEntity npc, int direction, float away, float turn)
    {
        var back = Vector3.Transform(Vector3.UnitZ, Angles.FromEuler(0, direction * 360f / Directions, 0));
        var at = npc.EntityTransform.Position;
        // The nearest walkable point has to be on the partner's level, and nothing may stand
        // between the two at chest height; otherwise he would greet through a wall or from another
        // floor.
        if (!Navigation.NearestPoint(at + back * away, FindsRoom, out var stand) || MathF.Abs(stand.Y - at.Y) > Level || Scenery.Hides(at + Vector3.UnitY * Chest, stand + Vector3.UnitY * Chest))
            return 1;
        var controls = Scenes.FindFirst<WUQFollowCameraControls>()!;
        Put(stand, Angles.LookRotation(-back));
        // The view first looks from the hero to the partner, then is turned away by the wanted
        // degrees.
        controls.yRotation = float.RadiansToDegrees(MathF.Atan2(-back.X, -back.Z)) + turn;
        Step(40, Frame);
        // As somebody who still walks, is led there or looks around.
        Keyboard.Set(Key.W, true);
        // Three ways to arrive take turns: directions 1, 4 and 7 call GoAlong, 2 and 5 still turn
        // the view as the talk begins, and 0, 3 and 6 merely walk.
        if (direction % 3 == 1)
            controls.GoAlong();
        Step(6, Frame);
        if (direction % 3 == 2)
            controls.YRotationVelocity = Turning;
        Keyboard.Set(Key.W, false);
        npc.OnActivate();
        Step(50, Frame);
        if (NpcDialogPopup.Instance is not { GameObject.ActiveInHierarchy: true })
            return 1;
        var share = Judge(npc, direction, "");
        // Odd directions ask for work first, even ones go straight to the wares, so somebody who
        // offers both is judged with both kinds of panel.
        if (Serve(npc.Graph!, isAsked: direction % 2 == 1))
        {
            Step(50, Frame);
            share = Math.Min(share, Judge(npc, direction, " who serves"));
        }
        Press(Key.Escape);
        Step(20, Frame);
        return share;
    }

    /// <summary>
    /// On foot the hero himself is moved. In the saddle it is the horse, and the first call has to
    /// fetch it: he gets a saddle if he has none, uses it and waits until he sits on a mount. Later
    /// calls find him mounted and skip that.
    /// </summary>
    private void Put(Vector3 place, Quaternion rotation)
    {
        if (!isRiding)
        {
            Hero.Teleport(place, rotation, false);
            return;
        }
        var saddle = BaseGameData.MakeDataId("Saddle");
        if (!Hero.PassengingVehicleEntity.Exists())
        {
            if (Hero.IndexOfNonEquipItem(saddle) < 0)
                Hero.IncreaseItems([CharacterItem.Create(GameInstance.Items[saddle])]);
            Hero.CallServerUseItem(Hero.IndexOfNonEquipItem(saddle));
            StepUntil(() => Hero.PassengingVehicleEntity is MountEntity, "no horse comes");
        }
        Hero.PassengingVehicleEntity!.Entity.Teleport(place, rotation, true);
    }

    /// <summary>To where the way ends by itself.</summary>
    private float GreetWhenLed(NpcEntity npc, int direction)
    {
        var at = npc.EntityTransform.Position;
        if (!Navigation.NearestPoint(at + Vector3.Transform(Vector3.UnitZ * WayToHim, Angles.FromEuler(0, direction * 360f / Directions, 0)), WayToHim / 2, out var start))
            return 1;
        // A partial route is still good enough to try, unless its last corner is within a metre of
        // the start, which means that it leads nowhere.
        if (!Navigation.FindRoute(start, at, route) || route.Status == RouteStatus.Partial && Vector3.Distance(route.Corners[^1], start) < 1)
        {
            Console.WriteLine($"no way leads to {npc.Graph!.Name} from {start:0.0}");
            return 1;
        }
        Hero.Teleport(start, Quaternion.Identity, false);
        Step(10, Frame);
        Errand.GoNear(at);
        Step(5, Frame);
        // At 30 frames a second this gives him 30 seconds before the talk is tried from wherever
        // he is.
        for (var i = 0; i < LongestWay && Errand.IsOnTheWay; i++)
            Step(1, Frame);
        Step(30, Frame);
        var way = MapPlane.Along(Hero.EntityTransform.Position - at);
        // Put into words before the key is pressed, so it tells where the way ended and not where
        // the talk may have moved him.
        var place = $"{way.Length():0.0} m before {npc.Graph!.Name}, {MathF.Abs(Angles.Difference(float.RadiansToDegrees(MathF.Atan2(way.X, way.Z)), FindFacing(npc))):0} degrees aside";
        Press(Key.E);
        Step(50, Frame);
        if (MapPlane.Along(Hero.EntityTransform.Position - start).Length() < FewSteps)
            return 1; // he began in a house
        var isWet = BuiltInEntityMovementFunctions3D.IsInWater(Hero.EntityTransform.Position);
        if (isWet || NpcDialogPopup.Instance is not { GameObject.ActiveInHierarchy: true })
        {
            Console.WriteLine($"{place}: {(isWet ? "in water" : "no talk")}, from {start:0.0} to {Hero.EntityTransform.Position:0.0}");
            talks++;
            // Counts as a talk with a share of 0: free gets nothing, so the average at the end
            // falls, too.
            faults["a bad end of a way"] = faults.GetValueOrDefault("a bad end of a way") + 1;
            if (NpcDialogPopup.Instance is { GameObject.ActiveInHierarchy: true })
                Press(Key.Escape);
            return 0;
        }
        Console.WriteLine(place);
        if (folder is not null)
            Film($"{npc.Graph.Name} led {direction}");
        var share = Judge(npc, direction, " when led there");
        Press(Key.Escape);
        Step(20, Frame);
        return share;
    }

    /// <summary>
    /// Looks the person up in the map's own list by place, within a metre on the ground, and takes
    /// the turn that is written there.
    /// </summary>
    private static float FindFacing(NpcEntity npc) =>
        GameInstance.MapNpcs[BaseGameNetworkManager.CurrentMapInfo!.Id].Find(person => MapPlane.Along(person.position - npc.EntityTransform.Position).Length() < 1).rotation.Y;

    /// <summary>Then both have less room, between two panels.</summary>
    /// <param name="isAsked">Who sells and works is asked to work.</param>
    private static bool Serve(NpcDialogGraph graph, bool isAsked)
    {
        // Without such work the request falls through to the wares; false means that no second
        // panel was opened and nothing new is to be judged.
        if (isAsked && graph.nodes.Exists(node => node is NpcDialog { type: NpcDialogType.RefineItem }))
            Hero.NpcAction.CallOwnerShowNpcRefineItem();
        else if (graph.nodes.Find(node => node is NpcDialog { IsShop: true }) is NpcDialog wares)
            GenericLayoutPanel.Instance!.OpenNPCDialog(wares).Forget();
        else
            return false;
        return true;
    }

    /// <summary>
    /// Counts the talk and its share whether or not there is a fault. FindFault has the first word;
    /// a share below 0.8 is a fault of its own only where it found nothing. The share comes back
    /// unchanged, so somebody behind a panel may still have a high one.
    /// </summary>
    private float Judge(NpcEntity npc, int direction, string how)
    {
        talks++;
        var share = seen.Find(npc.EntityTransform, Camera.Main!, HeadAndChest);
        free += share;
        if ((FindFault(npc) ?? (share < Free ? "too little of the partner" : null)) is { } fault)
        {
            faults[fault] = faults.GetValueOrDefault(fault) + 1;
            Console.WriteLine($"{npc.Graph!.Name}{how} from {direction * 360 / Directions}, {Hero.EntityTransform.Position:0.0}: {fault}, {100 * share:0} % of his head and chest are free{(share < Free ? $", before him {seen.Cause}" : "")}");
            if (folder is not null)
                Film($"{npc.Graph.Name}{how} {direction} {fault}");
        }
        return share;
    }

    /// <summary>
    /// Gives the first fault in a fixed order, or null. Whether both are within the screen comes
    /// first, because the later comparisons of pixels mean little for a point outside it.
    /// </summary>
    private static string? FindFault(NpcEntity npc)
    {
        var camera = Camera.Main!;
        var (partner, hero) = (npc.EntityTransform.Position + Vector3.UnitY * Chest, Hero.EntityTransform.Position + Vector3.UnitY * Chest);
        var (his, own) = (camera.WorldToScreen(partner), camera.WorldToScreen(hero));
        if (!IsShown(his))
            return "the partner is outside";
        if (!IsShown(own))
            return "the hero is outside";
        if (PanelAccess.Hides(his) || PanelAccess.Hides(own))
            return "a panel hides one of them";
        // Turns 0.45 m into pixels at the depth of the farther one. If a metre at depth 1 were
        // 1000 pixels and they stood at 2 and 3 m, they would have to be 0.45 * 1000 / 3 = 150
        // pixels apart.
        if (MathF.Abs(his.X - own.X) < Beside * camera.PixelsOfMetre / MathF.Max(his.Z, own.Z))
            return "one hides the other";
        if (Scenery.Hides(partner, camera) || Scenery.Hides(hero, camera))
            return Scenery.Hides(partner, camera) ? "something hides the partner" : "something hides the hero";
        return camera.Passed.Exists() ? $"{camera.Passed.Name} has vanished" : null;
    }

    /// <summary>
    /// Z is the depth before the lens: a point behind it can have X and Y within the screen and
    /// still not be seen.
    /// </summary>
    private static bool IsShown(Vector3 pixel) => pixel.Z > 0 && pixel.X > 0 && pixel.X < Screen.Width && pixel.Y > 0 && pixel.Y < Screen.Height;

    /// <summary>
    /// Needs a folder, so callers check it first. Drawing is on for one step of a millisecond,
    /// which hardly moves the scene that was just judged.
    /// </summary>
    private void Film(string name)
    {
        MainLoop.Draw = draw;
        Step(1, 0.001);
        MainLoop.Draw = null;
        Desktop.Window.SavePicture(Path.Combine(folder!, name + ".png"));
    }
}
