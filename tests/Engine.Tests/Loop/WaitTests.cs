/*
 * Checks when the main loop resumes waiting code, both tasks that await a Wait and routines that
 * yield one. The code under test appends words to a list, the test advances the loop with Step,
 * and Take joins the words and empties the list. Each comparison therefore covers only what ran
 * since the last Take, and the order of the words is part of what is checked.
 */
using Engine;

public class WaitTests : EngineTest
{
    private readonly List<string> lines = [];

    private string Take()
    {
        var all = string.Join(", ", lines);
        lines.Clear();
        return all;
    }

    [Fact]
    public void A_task_runs_inline_to_its_first_wait_and_resumes_in_the_next_frame()
    {
        async Task Two()
        {
            lines.Add("inline");
            // A wait of zero still ends no earlier than the next frame: after the first Step only
            // "inline" has been written.
            await Wait.Milliseconds(0);
            lines.Add("resumed");
        }
        var diary = new GameObject("a").Add<Diary>();
        diary.ActAt = "frame";
        diary.Act = own =>
        {
            // Cleared before the task starts, so that the second Step doesn't start another one.
            own.ActAt = "";
            Two().Forget();
        };
        Step();
        Assert.Equal("inline", Take());
        Step();
        Assert.Equal("resumed", Take());
    }

    [Fact]
    public void Waits_that_end_together_go_on_in_the_order_in_which_they_began()
    {
        async Task Go(string name, Wait wait)
        {
            await wait;
            lines.Add(name);
        }
        Go("long", Wait.Milliseconds(100)).Forget();
        Go("short", Wait.Milliseconds(50)).Forget();
        Go("frames", Wait.Frames(2)).Forget();
        // The clock reaches 60 ms after this frame, which ends only the wait of 50 ms. The next
        // frame brings it to 120 ms and is also the second frame, so "long" and "frames" end
        // together and come in the order of their calls above.
        Step(1, 0.06);
        Assert.Equal("short", Take());
        Step(1, 0.06);
        Assert.Equal("long, frames", Take());
    }

    [Fact]
    public void Scaled_waits_stand_still_while_the_game_is_paused()
    {
        async Task Go(string name, Wait wait)
        {
            await wait;
            lines.Add(name);
        }
        // Must be set before the waits begin; five frames then pass without moving the scaled
        // clock, while the unscaled one gets beyond 100 ms.
        Time.Scale = 0;
        Go("scaled", Wait.Milliseconds(100)).Forget();
        Go("unscaled", Wait.UnscaledMilliseconds(100)).Forget();
        Step(5);
        Assert.Equal("unscaled", Take());
        Time.Scale = 1;
        Step(3);
        Assert.Equal("scaled", Take());
    }

    [Fact]
    public void Whoever_relies_on_a_task_goes_on_without_it_in_the_frame_after_its_failure()
    {
        async Task Fail()
        {
            await Wait.Frame;
            throw new InvalidOperationException("on purpose");
        }
        Fail().Forget(() => lines.Add("gave up"));
        // The first frame ends the wait and lets Fail throw; the fallback given to Forget runs
        // only in the second.
        Step();
        Assert.Equal("", Take());
        Step();
        Assert.Equal("gave up", Take());
    }

    [Fact]
    public void Cancelling_or_a_failing_condition_ends_the_wait_in_the_waiting_code()
    {
        var cancel = new CancellationTokenSource();
        var first = Cancelled();
        var second = Failing();
        async Task Cancelled()
        {
            try
            {
                await Wait.Until(() => false, cancel.Token);
            }
            finally
            {
                lines.Add("cleaned up");
            }
        }
        async Task Failing() => await Wait.Until(() => throw new InvalidOperationException("on purpose"));
        cancel.Cancel();
        Step();
        Assert.Equal("cleaned up", Take());
        Assert.True(first.IsCanceled);
        // A task wraps its failure in an AggregateException, so the one thrown by the condition is
        // the inner one.
        Assert.IsType<InvalidOperationException>(second.Exception!.InnerException);
    }

    [Fact]
    public void Work_of_other_threads_comes_back_to_the_main_thread()
    {
        async Task Go()
        {
            // Sleeps on a pool thread, so the await can't complete at once and the line after it
            // has to be brought back.
            await Task.Run(() => Thread.Sleep(5));
            lines.Add(MainLoop.IsMainThread ? "main" : "other");
        }
        var task = Go();
        Finish(task);
        Assert.Equal("main", Take());
    }

    private IEnumerator<Wait> Steps()
    {
        try
        {
            lines.Add("first");
            yield return Wait.Frame;
            lines.Add("second");
            yield return Wait.Milliseconds(1000);
            lines.Add("third");
        }
        finally
        {
            lines.Add("over");
        }
    }

    [Fact]
    public void A_routine_steps_each_wait_and_ends_when_its_object_is_hidden()
    {
        var owner = new GameObject("a").Add<Diary>();
        // Runs to the first yield within the call, which is why "first" is there before any Step.
        owner.StartRoutine(Steps());
        Assert.Equal("first", Take());
        Step();
        Assert.Equal("second", Take());
        // Hiding the owner ends the routine on the spot: its finally block has run before the next
        // Step.
        owner.GameObject.SetActive(false);
        Assert.Equal("over", Take());
        // With a hidden owner the routine is over at once. The iterator was never entered, so
        // neither "first" nor the "over" of its finally block is written.
        Assert.True(owner.StartRoutine(Steps()).IsOver);
        Step(30);
        Assert.Equal("", Take());
    }

    [Fact]
    public void A_routine_may_destroy_its_own_object()
    {
        var owner = new GameObject("a").Add<Diary>();
        IEnumerator<Wait> Steps()
        {
            try
            {
                yield return Wait.Frame;
                // Doesn't cut off the step that is running: the code goes on to its next yield,
                // and only there does the routine end through the finally block.
                owner.GameObject.Destroy();
                lines.Add("goes on");
                yield return Wait.Frame;
                lines.Add("never");
            }
            finally
            {
                lines.Add("over");
            }
        }
        owner.StartRoutine(Steps());
        Step(4);
        Assert.Equal("goes on, over", Take());
    }
}
