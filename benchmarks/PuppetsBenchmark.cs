/*
 * Compares the animation update of 100 running characters with swords when each is marked as seen
 * and when none is. Run equips copies of one template and hands the local function Move to Measure
 * both ways; the making and destroying of one copy is timed only to be printed. The claim holds if
 * the unseen pass takes at most 0.4 of the seen one, say 40 us against 100, and a seen pass
 * allocates nothing.
 */
using Engine;
using Torvane;

/// <summary>100 running, armed characters: what moving them costs when they are seen, and when they aren't.</summary>
public sealed class PuppetsBenchmark : IBenchmark
{
    private const int Count = 100;

    public string Name => "puppets";

    public bool Run()
    {
        MainLoop.Reset();
        new GameObject("Game").Add<GameInstance>().IsEnabled = false;
        var template = Assets.Load<GameObject>("Models/Characters/Person")!;
        var sword = Assets.Load<WeaponItem>("IronSword")!;
        GameInstance.AddItems([sword]);
        var models = new PlayableCharacterModel[Count];
        for (var i = 0; i < Count; i++)
        {
            models[i] = template.Copy().Get<PlayableCharacterModel>()!;
            models[i].SetEquipItems(null, [new EquipWeapons { rightHand = CharacterItem.Create(sword) }], 0, false);
        }
        MainLoop.Step(1 / 60.0);

        void Move(bool isSeen)
        {
            foreach (var model in models)
            {
                model.SetMovementState(MovementState.IsGrounded | MovementState.Forward, ExtraMovementState.None, default, false);
                if (isSeen)
                    model.Animator!.MarkSeen();
                model.UpdateAnimation(1 / 60f);
            }
        }

        var made = Measure.Microseconds(() => template.Copy().DestroyNow());
        // Comes before the seen pass, so that no mark set by Move(true) can count here.
        var unseen = Measure.Microseconds(() => Move(false));
        var seen = Measure.Microseconds(() => Move(true));
        var bytes = Measure.Bytes(() => Move(true));
        Console.WriteLine($"   made and destroyed in {made:F0} us");
        Console.WriteLine($"   allocated a frame: {bytes} bytes; seen {seen / Count:F2} us each, unseen {unseen / Count:F2} us");
        return Measure.Ratio("unseen against seen", unseen, seen, 0.4) & bytes == 0;
    }
}
