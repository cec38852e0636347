/*
 * Checks when an order to walk somewhere wins over a fight and when a fight ends the walk. The
 * first test gives the order in the middle of various deeds and measures how far he gets; the
 * second sets a beast on him on his way and asks whether he is still walking. Begin starts a deed,
 * and Live passes the time while keeping him alive.
 */
using Brevant;
using Engine.Devices;

namespace Play;

public sealed class OrderedWayTests : PlayTest
{
    private static BrevantCharacterController Controller => (BrevantCharacterController)BasePlayerCharacterController.Singleton!;

    /// <summary>
    /// Only places on the map: Errand.FindGround turns them into ground to stand on. Camp and
    /// village lie about 200 apart.
    /// </summary>
    private static readonly Vector3 camp = new(-40, 0, -46);
    private static readonly Vector3 village = new(100, 0, 100);

    private enum Deed { HoldsBlow, PressesBlow, PressesSkills, Rolls, IsStunned, FightsByItself }

    /// <summary>Whatever he is at, and in whatever moment: the foe would kill him.</summary>
    [Theory]
    [InlineData("Guardian")]
    [InlineData("Hunter")]
    public void WhoeverIsSentAwayInAFightGoes(string className)
    {
        PlayAlone(NewCharacter(className, "Ada"));
        TakeControls();
        EndBeasts();
        Hero.Level = 6;
        // Six deeds at two moments make twelve fights in one game, so each has to clear up after
        // itself.
        Assert.All(Enum.GetValues<Deed>().SelectMany(deed => new[] { 60, 67 }, (deed, moment) => (deed, moment)), fight =>
        {
            var place = Errand.FindGround(camp);
            Hero.Teleport(place, Quaternion.Identity, false);
            Live(10);
            var chief = Release("CampChief", place + new Vector3(0, 0, 4));
            Controller.SetTarget(chief, TargetActionType.Attack, true);
            Keyboard.Set(Key.V, true);
            // The order comes about 2 or 2.2 seconds into the fight, and so at different points of
            // a blow.
            Live(fight.moment);
            Begin(fight.deed, className);
            // Measured from here, since the fight has already moved him from where he was put.
            var from = Hero.EntityTransform.Position;
            Errand.GoBeside(Errand.FindGround(village));
            Live(200);
            // The key was down throughout for HoldsBlow, so there the order had to win over a held
            // key.
            Keyboard.Set(Key.V, false);
            Controller.EndWay();
            chief.NetworkDestroy();
            Live(3);
            // Stands after the clearing up, because Assert.All goes on with the next fight when
            // this one fails. 200 frames are under 7 seconds: 8 shows that he left, and the
            // village is too far to be reached.
            Assert.InRange(MapPlane.Along(Hero.EntityTransform.Position - from).Length(), 8, 50);
        });
    }

    /// <summary>
    /// A weak beast is ignored: a rooster of level 1 doesn't stop level 6, but does stop level 2.
    /// The last two wolves differ from the third case in their level or in his health, and that is
    /// enough to stop him.
    /// </summary>
    [Theory]
    [InlineData("Rooster", 1, 6, true)]
    [InlineData("Rooster", 1, 2, false)]
    [InlineData("Wolf", 1, 3, true)]
    [InlineData("Wolf", 5, 6, false)]
    [InlineData("Wolf", 1, 3, false, 0.3f)]
    public void OnlyWhoIsAFightForHimEndsHisWay(string kind, int itsLevel, int level, bool goesOn, float life = 1)
    {
        PlayAlone(NewCharacter("Guardian", "Ada"));
        EndBeasts();
        Hero.Level = level;
        var place = Errand.FindGround(new(112, 0, 42));
        Hero.Teleport(place, Quaternion.Identity, false);
        Live(10);
        Errand.GoBeside(Errand.FindGround(village));
        Live(10);
        Hero.NonEquipItems.Clear(); // he would drink
        Hero.CurrentHp = (int)(Hero.MaxHp * life);
        var beast = Release(kind, Hero.EntityTransform.Position + Hero.EntityTransform.Forward * 4);
        beast.Level = itsLevel;
        beast.SetTargetEntity(Hero);
        // Not Live, which would fill up his health and undo the case with 30 % of it.
        Step(100, 1 / 30.0);
        Assert.Equal(goesOn, Errand.IsOnTheWay);
    }

    private static void Begin(Deed deed, string className)
    {
        if (deed == Deed.HoldsBlow)
            return;
        // The other deeds are tried without the held blow.
        Keyboard.Set(Key.V, false);
        switch (deed)
        {
            case Deed.PressesBlow:
                Press(Key.V);
                break;
            case Deed.PressesSkills:
                foreach (var skill in className == "Guardian" ? new[] { "Strike", "Sweep" } : ["PowerShot", "LegShot"])
                    Controller.UseHotkey(HotkeyType.Skill, skill, default);
                break;
            case Deed.Rolls:
                Press(Key.Space);
                break;
            case Deed.IsStunned:
                Hero.ApplyBuff(GameInstance.StatusEffects.Values.First(effect => effect.Id == "Stun").DataId, BuffType.StatusEffect, 1, Hero.GetInfo(), null);
                break;
            case Deed.FightsByItself:
                Controller.SetAutoCombat(true);
                break;
        }
        // The deed must be under way before the order comes.
        Live(2);
    }

    /// <summary>
    /// The key is down for one frame; its release is seen in the next.
    /// </summary>
    private static void Press(Key key)
    {
        Keyboard.Set(key, true);
        Live(1);
        Keyboard.Set(key, false);
    }

    /// <summary>
    /// Fills him up before each frame, so wounds don't add up and he can always pay for skills and
    /// rolls.
    /// </summary>
    private static void Live(int frames)
    {
        for (var i = 0; i < frames; i++)
        {
            (Hero.CurrentHp, Hero.CurrentStamina, Hero.CurrentMp) = (Hero.MaxHp, Hero.MaxStamina, Hero.MaxMp);
            Step(1, 1 / 30.0);
        }
    }
}
