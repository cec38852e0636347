/*
 * Leaves the fighting to AutomaticPlayer and counts by name the skills that the hero uses, until
 * enough kills and enough different skills have come together.
 */
using Engine.Devices;

namespace Samples;

/// <summary>Lets the automatic combat play, and now and then presses the key of a skill that this one doesn't use.</summary>
public sealed class AutomaticHunter : SamplePlayer
{
    private readonly Play.AutomaticPlayer player = new();
    private readonly Dictionary<string, int> skills = [];
    private readonly int wantedSkills;
    private readonly Key key;
    private BasePlayerCharacterEntity? followed;

    public AutomaticHunter(int wantedSkills = 0, Key key = Key.None) => (this.wantedSkills, this.key) = (wantedSkills, key);

    public override bool HasDoneAll => Kills >= 5 && skills.Count >= wantedSkills;

    public override void Update()
    {
        // The hero's entity can be replaced by another. The handler is added once to each new one,
        // as adding it every frame would count a skill many times.
        if (followed != Hero)
        {
            followed = Hero;
            followed.onUseSkillRoutine += (skill, _, _, _, _, _, _, _, _) => skills[skill.Name] = skills.GetValueOrDefault(skill.Name) + 1;
        }
        player.Update();
        // Held for the first 0.1 of every 15 seconds, then let go, so that the next time is a new
        // press.
        if (key != Key.None)
            Keyboard.Set(key, Time.Now % 15 < 0.1);
    }

    public override string ToString() =>
        $"{base.ToString()}, {player.Deaths} deaths, {string.Join(", ", skills.Select(skill => $"{skill.Key} {skill.Value} times"))}";

    public override void Dispose()
    {
        player.Dispose();
        base.Dispose();
    }
}
