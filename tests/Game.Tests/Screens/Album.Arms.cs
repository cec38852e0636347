/*
 * Films the hero striking with each of five weapons, and the second player rising under the
 * Resurrection skill. Arms pairs a page name with an action; the action sets its scene and then
 * calls the long Film, which lets the game run a little before each picture and leaves the saving
 * to the short one. The short Film draws, writes the PNG into the folder and sets isFilmed.
 */
using Play;

namespace Screens;

// What one has in hand is told apart by how it strikes, and by what that does to a foe.
internal sealed partial class Album
{
    private const int Pictures = 24;
    private const int PicturesOfRising = 12;

    private (string Name, Action Open)[] Arms =>
    [
        ("called-back", ShowRising),
        .. new[] { "IronSword", "HuntingKnife", "WarAxe", "Spear", "HuntingBow" }.Select(arm => ($"arms-{arm}", (Action)(() => ShowArm(arm)))),
    ];

    private void ShowArm(string arm)
    {
        foreach (var other in Scenes.FindAll<BaseMonsterCharacterEntity>().Where(other => other.Identity.IsSpawned).ToArray())
            other.NetworkDestroy();
        var (stand, ahead) = Lane.Find(18);
        Hero.Teleport(stand, Angles.LookRotation(ahead), false);
        Hero.EquipWeapons = new() { rightHand = Make(arm, 1) };
        Hero.IncreaseItems(Make("Arrow", 30));
        // The bow is tried from 5 units away, while the other arms need the wolf within reach at
        // 1.6.
        var distance = arm == "HuntingBow" ? 5 : 1.6f;
        var foe = Put("Wolf", stand + ahead * distance, Angles.LookRotation(-ahead));
        foe.Level = 8; // it stands a few blows
        foe.InitStats();
        foe.Get<MonsterActivityComponent>()!.Enabled = false;
        Hero.SetTargetEntity(foe);
        // Atan2 of X and Z gives the heading of the lane in degrees; 80 more shows the blow nearly
        // from the side.
        Scenes.FindFirst<FollowCameraControls>()!.yRotation = float.RadiansToDegrees(MathF.Atan2(ahead.X, ahead.Z)) + 80;
        Step(50, 0.02);
        Film(arm, Pictures, () =>
        {
            var isLeftHand = false;
            // Asked before each picture, so a new blow begins only when the last is over.
            if (!Hero.AttackComponent.IsAttacking)
                Hero.Attack(ref isLeftHand);
        });
        foe.NetworkDestroy();
    }

    private void ShowRising()
    {
        Other.Teleport(Hero.EntityTransform.Position + new Vector3(1.8f, 0, -1.5f), Quaternion.Identity, false);
        Other.CurrentHp = 0;
        Other.ValidateRecovery(EntityInfo.Empty);
        Step(60);
        var skill = GameInstance.FindSkill("Resurrection")!;
        skill.ApplySkill(Hero, 1, false, CharacterItem.Empty, 0, 0, [], Other.ObjectId, default, null, null);
        Film("called-back", PicturesOfRising);
    }

    // 16 pictures a second.
    private void Film(string name, int pictures, Action? before = null)
    {
        for (var moment = 0; moment < pictures; moment++)
        {
            before?.Invoke();
            // Two steps of 0.03 make 0.06 seconds, so 24 pictures span 1.44 seconds and 12 span
            // 0.72.
            Step(2, 0.03);
            Film($"{name}-{moment:00}");
        }
    }

    /// <summary>What moves is seen in pictures of its own, and no longer when its page is over.</summary>
    private void Film(string name)
    {
        Draw(1);
        Desktop.Window.SavePicture(Path.Combine(folder, $"{name}.png"));
        isFilmed = true;
    }
}
