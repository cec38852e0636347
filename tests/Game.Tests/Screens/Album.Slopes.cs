/*
 * Stages marks on ground of many shapes for the album to photograph. An entry of the table runs
 * when its page opens: it takes a place given by hand or searched for on the terrain, and LayMarks
 * stands the hero there, turns the camera and puts a foe, an aiming area and the mark of a blow
 * before him. Open and Rain build on that scene, so they must come after LayMarks: both hide the
 * area kept in aimed, and one uses the targeted foe, the other the place where the area lay.
 */
using Engine.Pictures;

namespace Screens;

// Marks must be seen whole wherever they lie.
internal sealed partial class Album
{
    /// <summary>
    /// The searches stand inside the lambdas because Land depends on the map that is loaded when
    /// the page opens. Steepness is metres of rise per metre of way: 0.35 is about 19 degrees, 0.55
    /// about 29.
    /// </summary>
    private static readonly (string Name, Action Open)[] Slopes =
    [
        ("marks-flat", () => LayMarks(0, 0)),
        ("marks-up", () => LayMarks(0.35f, 0)),
        ("marks-down", () => LayMarks(0.35f, 180)),
        ("marks-along", () => LayMarks(0.55f, 90)),
        ("marks-steep-down", () => LayMarks(0.55f, 180)),
        ("marks-ledge", () => LayMarks(FindBend(0, -2), 0)),
        ("marks-below-ledge", () => LayMarks(FindBend(0, -2), 180)),
        ("marks-along-ledge", () => LayMarks(FindBend(0, -2), 90)),
        ("marks-bank", () => LayMarks((OnGround(new(128, 0, -49)), -Vector2.UnitY), 0)), // above the barrows
        ("marks-crest", () => LayMarks(FindBend(-1.5f, -1.5f), 0)),
        ("marks-ditch", () => LayMarks(FindBend(-1, 1.5f), 0)),
        ("marks-brook", () => LayMarks((OnGround(new(71, 0, 26)), Vector2.UnitY), 0)),
        ("marks-open", () => { LayMarks(0.35f, 180); Open(); }),
        ("marks-rain", () => { LayMarks(0.35f, 0); Rain(); }),
        ("marks-night", () => { LayMarks(0.35f, 0); TurnClock(0); }),
        ("marks-ash", () => LayMarks((OnGround(new(-24, 0, -8)), Vector2.UnitX), 0)),
    ];

    private static GameObject? aimed;

    /// <summary>Before somebody who looks up the slope, or past it by so many degrees.</summary>
    private static void LayMarks(float steepness, float turn) => LayMarks(FindSlope(steepness), turn);

    private static void LayMarks((Vector3 Place, Vector2 Way) ground, float turn)
    {
        LeaveSafety(); // where nobody strikes
        var (place, up) = ground;
        Hero.Teleport(place, Quaternion.Identity, false);
        var controls = Scenes.FindFirst<FollowCameraControls>()!;
        // The way holds world X and Z, and the angle counts from Z towards X: (1, 0) gives 90
        // degrees, and a turn of 180 then makes 270.
        controls.yRotation = float.RadiansToDegrees(MathF.Atan2(up.X, up.Y)) + turn;
        // The weakest enemy above level 2. If there is none, foe is null, the teleport below
        // throws and Show prints that as the failure of this page.
        var foe = Scenes.FindAll<BaseMonsterCharacterEntity>()
            .Where(monster => monster.Identity.IsSpawned && monster.Level > 2 && monster.IsEnemy(Hero.GetInfo())).MinBy(monster => monster.Level)!;
        Step(20);
        // Read after those frames, since the camera has to follow the hero and the new angle
        // first.
        var eye = Camera.Main!.Transform;
        var ahead = (eye.Forward with { Y = 0 }).Normalized();
        foe.Teleport(place + ahead * 3 + eye.Right * 1.5f, Quaternion.Identity, false);
        Controller.SetTarget(foe);
        aimed?.Destroy();
        aimed = Assets.Load<GameObject>("Marks/Area")!.Copy(active: true);
        aimed.Transform.Position = OnGround(place + ahead * 5 - eye.Right * 3);
        BlowMark.Show(foe, BlowArea.Spot(OnGround(place + ahead * 2), 2), 1.5f);
    }

    // Its light begins as he stands, whichever way he looks.
    private static void Open()
    {
        aimed!.SetActive(false);
        var foe = (BaseMonsterCharacterEntity)Controller.SelectedGameEntity!;
        foe.Get<MonsterActivityComponent>()!.Enabled = false;
        Controller.ClearTarget(false);
        Step(60);
        var ahead = (Camera.Main!.Transform.Forward with { Y = 0 }).Normalized();
        foe.Teleport(OnGround(Hero.EntityTransform.Position + ahead * 3), Angles.LookRotation(ahead) * Angles.FromEuler(0, 60, 0), false);
        Step(5);
        foe.ApplyBuff(BaseGameData.MakeDataId("OffBalance"), BuffType.StatusEffect, 1, Hero.GetInfo(), CharacterItem.Empty);
    }

    private static void Rain()
    {
        aimed!.SetActive(false);
        var rain = (SimpleAreaAttackSkill)GameInstance.FindSkill("ArrowRain")!;
        var area = rain.areaDamageEntity!.GameObject.Copy(active: true).Get<AreaDamageEntity>()!;
        area.Transform.Position = aimed.Transform.Position;
        area.PlayFx();
    }

    private static Vector3 OnGround(Vector3 place) => place with { Y = Land.HeightAt(place.X, place.Z) };

    private static Terrain Land => Assets.Load<Terrain>(IsInVillage ? "Terrain/Countryside" : "Terrain/Highlands")!;

    /// <summary>Where the ground rises by so many metres within two steps back, and within two ahead.</summary>
    private static (Vector3 Place, Vector2 Way) FindBend(float back, float ahead)
    {
        const float steps = 2.5f;
        var ground = Land;
        var (best, least, found) = (Vector3.Zero, float.MaxValue, Vector2.UnitY);
        for (var x = -100f; x < 100; x += 2)
        {
            for (var z = -60f; z < 100; z += 2)
            {
                var height = ground.HeightAt(x, z);
                for (var turn = 0; turn < 8; turn++)
                {
                    var (sine, cosine) = MathF.SinCos(turn * MathF.Tau / 8);
                    var fault = 0f;
                    for (var aside = -1; aside <= 1; aside++)
                        fault += MathF.Abs(RiseAt(-steps, aside * 2) - back) + MathF.Abs(RiseAt(steps, aside * 2) - ahead) + MathF.Abs(RiseAt(0, aside * 2));
                    if (fault < least)
                        (best, least, found) = (new Vector3(x, height, z), fault, new(sine, cosine));

                    // Turns along and aside into world axes. At turn 2 sine is 1 and cosine 0, so
                    // along runs to +X and aside to -Z.
                    float RiseAt(float along, float aside) => ground.HeightAt(x + sine * along + cosine * aside, z + cosine * along - sine * aside) - height;
                }
            }
        }
        Console.WriteLine($"{back} {ahead}: {best}, {least / 9:0.00} off");
        return (best, found);
    }

    /// <summary>The most even one, and the way up.</summary>
    private static (Vector3 Place, Vector2 Up) FindSlope(float steepness)
    {
        var ground = Land;
        var (best, least, up) = (Vector3.Zero, float.MaxValue, Vector2.UnitY);
        for (var x = -20f; x < 60; x += 3)
        {
            for (var z = 0f; z < 70; z += 3)
            {
                var way = LeanAt(x, z);
                // The asked steepness in the direction in which the ground leans anyway, as a
                // slope may face wherever it likes. The 0.001 keeps level ground from being
                // normalized as a zero vector, which would give NaN.
                var wanted = Vector2.Normalize(way + new Vector2(0.001f)) * steepness;
                var fault = 0f;
                // Nine points, 4 metres apart: i = 5 gives x + 4 and z + 0. A single spot that
                // leans right amid rough ground thus loses to an even slope.
                for (var i = 0; i < 9; i++)
                    fault += Vector2.Distance(LeanAt(x + i % 3 * 4 - 4, z + i / 3 * 4 - 4), wanted);
                if (fault < least)
                    (best, least, up) = (new Vector3(x, ground.HeightAt(x, z), z), fault, way);
            }
        }
        Console.WriteLine($"{steepness}: {best}, {least / 9:0.00} off");
        return (best, up);

        Vector2 LeanAt(float x, float z)
        {
            // The sideways part of the normal over its height is the rise per metre, and the minus
            // makes it point uphill.
            var normal = ground.NormalAt(x, z);
            return new Vector2(-normal.X, -normal.Z) / normal.Y;
        }
    }
}
