/*
 * Turns the wheels through the phases of a round. StartProcess speeds them up, RunningProcess
 * keeps them turning for a set time, SlowAndStopProcess brakes each one until it rests at its
 * angle in resultAngles, and EndProcess shows the result for a moment. Angles, speeds and results
 * are parallel arrays with one entry a wheel, so SetResult must have filled resultAngles before
 * the wheels slow down.
 */
namespace Toolkit;

public abstract partial class SpinnerView<tController, tMasterData>
{
    protected const float minSpinSpeed = 360;

    private const float SecondsToShow = 1;
    private const float Lit = 0.3f;

    protected float[] resultAngles = [];
    protected float[] currentAngles = [];
    protected float[] currentSpeeds = [];
    /// <summary>
    /// Shared by Running and End, so StartEnter and EndEnter both set it back to 0.
    /// </summary>
    protected float timer;

    /// <summary>A bit for each wheel.</summary>
    protected int spinCompleted;

    protected override void StartEnter()
    {
        Array.Clear(currentSpeeds);
        timer = 0;
    }

    protected override void StartProcess()
    {
        for (var i = 0; i < wheelObjects.Length; i++)
        {
            currentSpeeds[i] = Math.Clamp(currentSpeeds[i] + physicalData.accelerate[i] * Time.Delta, 0, physicalData.maxSpeed);
            Turn(i);
            mats[i].glow = 0;
        }
        // Only the last wheel is asked, so its acceleration decides how long the start takes.
        if (currentSpeeds[^1] >= physicalData.maxSpeed)
            ChangeState(RandomMachineState.Running);
    }

    protected override void RunningProcess()
    {
        if (timer > physicalData.runingTime)
        {
            ChangeState(RandomMachineState.SlowAndStop);
            return;
        }
        timer += Time.Delta;
        for (var i = 0; i < wheelObjects.Length; i++)
            Turn(i);
    }

    protected override void SlowAndStopProcess()
    {
        var stopped = 0;
        for (var i = 0; i < wheelObjects.Length; i++)
        {
            // A speed of exactly 0 marks a wheel that has stopped. It isn't slowed again, so its
            // particles are played once.
            if (currentSpeeds[i] == 0 || SlowDown(i))
                stopped |= 1 << i;
        }
        // The bits are gathered anew each frame; with three wheels the round ends at binary 111,
        // which is 7.
        if (stopped == spinCompleted)
            ChangeState(RandomMachineState.End);
    }

    protected override void EndEnter() => timer = 0;

    protected override void EndProcess()
    {
        if (timer < SecondsToShow)
            timer += Time.Delta;
        else if (controller.IsReady)
            ChangeState(RandomMachineState.Idle);
    }

    /// <summary>True when it has stopped at its result.</summary>
    private bool SlowDown(int wheel)
    {
        var slowest = Math.Min(minSpinSpeed, physicalData.maxSpeed);
        var speed = currentSpeeds[wheel] - 2 * physicalData.accelerate[wheel] * Time.Delta;
        // Braking is twice as strong as speeding up, but ends at the slowest speed, as a wheel
        // must keep turning to reach its result.
        currentSpeeds[wheel] = Math.Clamp(speed, slowest, physicalData.maxSpeed);
        var before = currentAngles[wheel];
        Turn(wheel);
        // A result just before the end of a turn may lie between two frames.
        var isPast = currentAngles[wheel] % 360 >= resultAngles[wheel] || MathF.Floor(currentAngles[wheel] / 360) > MathF.Floor(before / 360);
        // With a result of 350, a step from 345 to 365 leaves 5 within the turn, below 350, but
        // the count of full turns rose from 0 to 1, so it is past.
        if (currentSpeeds[wheel] > slowest || !isPast)
            return false;
        currentAngles[wheel] = resultAngles[wheel];
        currentSpeeds[wheel] = 0;
        Turn(wheel);
        wheelParticles.ElementAtOrDefault(wheel)?.Play();
        mats[wheel].glow = Lit;
        return true;
    }

    private void Turn(int wheel)
    {
        currentAngles[wheel] += currentSpeeds[wheel] * Time.Delta;
        wheelObjects[wheel].Transform.LocalEuler = physicalData.direction * currentAngles[wheel];
    }
}
