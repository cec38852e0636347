/*
 * Sets up a battle between two sides and drives it. Begin fills the referee with factions and
 * units, makes the sides enemies and only then activates it; from there each frame of the
 * component advances it through Process.
 */
using QEL;

namespace Showroom;

internal sealed class ArenaBattle : Component
{
    private readonly Referee referee = new();

    public void Begin(int each)
    {
        referee.Init();
        referee.AddFactions([new Side { id = 0 }, new Side { id = 1 }]);
        for (var i = 0; i < each * 2; i++)
        {
            var side = (uint)(i % 2);
            // Units alternate between sides, and i / 2 is whole division, so each pair shares a
            // row: with each = 4, z runs -4, -2, 0, 2.
            referee.AddUnit(side, Fighter.Make(side, new Vector3(side == 0 ? -6 : 6, 0, i / 2 * 2 - each)));
        }
        referee.SetEnemy(0, 1);
        referee.SetEnemy(1, 0);
        referee.PostInitialize();
        referee.IsActive = true;
    }

    protected override void OnFrame() => referee.Process();

    private sealed class Referee : RealTimeBattleController<Side, Fighter, FighterData, FighterKind, FighterStats, FighterSkills, FighterSkill>
    {
        public override void CreateDamageView(Transform target, int damage, DamageType damageType, bool isCritical) => DamageNumber.Show(target, damage);

        public override void CreateHitFx(Transform target) { }

        public override void CreateSlashFx(Transform target, uint slashId) { }

        public override void CreateSkillFx(Transform target, uint skillId) { }

        public override void LeaveBattle() { }
    }
}
