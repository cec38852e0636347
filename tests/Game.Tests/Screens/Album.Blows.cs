/*
 * Films the heavy blows of thirteen foes, each from its start until the hero loses health or 250
 * frames have passed. ShowBlows clears the lane, finds the foe's template and spawns a fresh foe
 * for each HeavyBlow among its skills, which it destroys again afterwards. TakeAim runs before it
 * for the page over the shoulder, and AimAreaSkill prepares the hero in the same way for a page
 * about an area skill.
 */
using Play;

namespace Screens;

// Each heavy blow is read by its mark and by the body, from the first moment until it lands.
internal sealed partial class Album
{
    private const int LongestBlow = 250; // frames
    private const int BetweenPictures = 25;

    private (string Name, Action Open)[] Blows =>
    [
        .. new[] { "Wolf", "Rooster", "Deer", "Bear", "CampGuard", "CampArcher", "CampChief", "StarSeeker", "GateWarden", "ThunderRam", "WatchCaptain", "WhiteStag", "Gatekeeper" }
            .Select(foe => ($"blows-{foe}", (Action)(() => ShowBlows(foe)))),
        ("blows-over-the-shoulder", () => { TakeAim(); ShowBlows("Wolf"); }),
    ];

    /// <summary>
    /// The bow has to be in hand for some steps before the controller is told to aim.
    /// </summary>
    private static void TakeAim()
    {
        Hero.EquipWeapons = new() { rightHand = Make("HuntingBow", 1) };
        Step(20);
        ((BrevantCharacterController)Controller).AimTigger();
        Step(20);
    }

    /// <summary>
    /// The skill is added to the hero's own list first, since the hotkey then uses it by its id as
    /// a player would.
    /// </summary>
    private static void AimAreaSkill()
    {
        Hero.EquipWeapons = new() { rightHand = Make("HuntingBow", 1) };
        Hero.Skills.Add(CharacterSkill.Create(GameInstance.FindSkill("ArrowRain")!, 1));
        Step(20);
        UICharacterHotkeys.SetupAndUseOtherHotkey(HotkeyType.Skill, "ArrowRain");
        Step(20);
    }

    private void ShowBlows(string name)
    {
        LeaveSafety();
        foreach (var other in Scenes.FindAll<BaseMonsterCharacterEntity>().Where(other => other.Identity.IsSpawned).ToArray())
            other.NetworkDestroy();
        var (stand, ahead) = Lane.Find(18);
        // True when no template of this name is loaded. It is then loaded and waited for, because
        // First below throws if it is not there.
        if (GameInstance.MonsterCharacterEntities.Values.All(entity => entity.GameObject.Name != name)) // it lives elsewhere
        {
            var coming = GameInstance.AddMonster(name);
            StepUntil(() => coming.IsCompleted, $"there is no {name}");
        }
        var template = GameInstance.MonsterCharacterEntities.Values.First(entity => entity.GameObject.Name == name);
        foreach (var skill in template.CharacterDatabase!.skills.Select(entry => entry.skill).OfType<HeavyBlow>())
        {
            Hero.Teleport(stand, Angles.LookRotation(ahead), false);
            Revive(); // he would see nothing more
            Hero.Buffs.Clear(); // nor bleeds he from the last one
            // One unit beyond the nearest range of the blow and never under 2: a nearest of 0
            // gives 2, a nearest of 3 gives 4.
            var distance = MathF.Max(skill.nearest + 1, 2);
            var identity = Manager.Assets.GetObjectInstance(template.Identity.HashAssetId, stand + ahead * distance, Angles.LookRotation(-ahead))!;
            Manager.Assets.NetworkSpawn(identity);
            var foe = identity.Get<BaseMonsterCharacterEntity>()!;
            foe.InitStats();
            foe.SetTargetEntity(Hero);
            Scenes.FindFirst<FollowCameraControls>()!.yRotation = float.RadiansToDegrees(MathF.Atan2(ahead.X, ahead.Z)) + 65; // both are seen from the side
            // The view has long risen when somebody strikes.
            foe.Get<MonsterActivityComponent>()!.Enabled = false;
            foe.SetTargetEntity(Hero);
            Step(50, 0.02);
            foe.UseSkill(skill.DataId, false, Hero.ObjectId, skill.Aim(foe, Hero.EntityTransform.Position));
            // Noted before the first step, so that any loss of health ends the loop. Frames 25, 50
            // and so on become pictures 1, 2 and so on, up to 10 at frame 250.
            var life = Hero.CurrentHp;
            for (var frame = 1; frame <= LongestBlow && Hero.CurrentHp >= life; frame++)
            {
                Step(1, 0.02);
                if (frame % BetweenPictures == 0)
                    Film($"blows-{name}-{skill.Name}-{frame / BetweenPictures}");
            }
            Film($"blows-{name}-{skill.Name}-lands");
            // Health that never fell means that the loop ran out, so the picture called lands
            // shows no hit. This is printed and the next blow goes on.
            if (Hero.CurrentHp >= life)
                Console.WriteLine($"blows-{name}: {skill.Name} meets nobody");
            foe.NetworkDestroy();
        }
        Revive();
    }
}
