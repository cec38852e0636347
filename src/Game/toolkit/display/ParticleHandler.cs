/// <summary>An effect in three steps: it is cast, goes on for a while, and ends.</summary>
public partial class ParticleHandler : Component
{
    public GameObject? castParticle;
    public float castFXDuration;
    public GameObject? loopingParticle;
    public float loopDuration;
    public GameObject? endParticle;

    private double loopStart;
    private double end;
    private bool isOver;

    /// <summary>Begins anew.</summary>
    public void Cast()
    {
        // With 0.5 and 2 seconds, the loop starts 0.5 seconds after the cast and the end comes at
        // 2.5.
        loopStart = Time.Now + castFXDuration;
        end = loopStart + loopDuration;
        isOver = false;
        endParticle?.SetActive(false);
        castParticle?.SetActive(true);
    }

    protected override void OnEnabled() => Cast();

    protected override void OnFrame()
    {
        if (isOver)
            return;
        // Asked before the loop, so a loop of no length, or a frame that passes both times, goes
        // straight to the end step.
        if (Time.Now >= end)
        {
            // Lets the end step run once; OnFrame then rests until the next Cast.
            isOver = true;
            endParticle?.SetActive(true);
            castParticle?.SetActive(false);
            loopingParticle?.SetActive(false);
        }
        else if (Time.Now >= loopStart)
        {
            loopingParticle?.SetActive(true);
        }
    }
}
