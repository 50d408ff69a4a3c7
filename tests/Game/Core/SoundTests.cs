/*
 * Plays effects, tones, music, looping scene sounds and vibration in a freshly started world and
 * compares the names of the playing clips with the expected ones. xUnit creates a new instance for
 * each test, so no test inherits another's voices or switches through the world field. A test asks
 * for sounds, lets the world step so that the requests take effect, then reads the voices. Dispose
 * adds a check to each test: the world's log must be empty at the end.
 */
using Engine;
using Game;
using static Game.Basics;

namespace Tests;

public sealed class SoundTests : IDisposable
{
    readonly World world = World.Start();

    public void Dispose()
    {
        // The log is read before the world that owns it is disposed.
        Assert.Empty(world.Log.Lines);
        world.Dispose();
    }

    /// <summary>
    /// Moves the world on by one frame before looking, so requests made since the last step count.
    /// The names are a lazy query, read when the assertion enumerates them.
    /// </summary>
    IEnumerable<string> Heard()
    {
        world.Step(1 / 60f);
        return Audio.Instance.Playing.Select(voice => voice.Clip!.Name);
    }

    [Fact]
    public void Every_type_has_a_sound_and_every_place_its_music()
    {
        foreach (var type in Enum.GetValues<SoundType>())
        {
            Sounds.PlaySoundByType(type);
            Assert.Single(Heard());
            Sounds.StopSoundByType(type);
            world.Advance(0.3);
        }
        Sounds.PlayBGMusic(BgMusicType.Main);
        Sounds.PlayBGMusic(BgMusicType.Chapter1);
        // The second piece of music replaces the first instead of joining it.
        Assert.Equal(["battle"], Heard());
    }

    [Fact]
    public void Effects_that_are_off_refuse_new_sounds_but_let_old_ones_end_or_be_stopped()
    {
        Sounds.PlaySoundByType(SoundType.Skill_BurnKeep);
        Sounds.PlayBGMusic(BgMusicType.Main);
        // The call is a toggle: here it turns effects off, and the one below turns them on again.
        // The burn sound started earlier and goes on; the two requests that follow are refused.
        SoundManager.Instance.SetSoundEffectStatus();
        Sounds.PlaySoundByType(SoundType.BossDie);
        Sounds.PlaySoundTone(3, 1, 1);
        Assert.Equal(["burn", "main"], Heard());
        Sounds.ClearSound();
        Assert.Equal(["main"], Heard());
        SoundManager.Instance.SetSoundEffectStatus();
        // A tone number past the end is played as the last tone expected here, tone.12.
        Sounds.PlaySoundTone(99, 1, 1);
        Assert.Equal(["tone.12", "main"], Heard());
    }

    [Fact]
    public void Switches_are_remembered_and_vibration_obeys_its_own()
    {
        VibrateSys.Instance.PlayVibrate();
        SoundManager.Instance.SetVibrateStatus();
        VibrateSys.Instance.PlayVibrate();
        Assert.Equal(1, Device.Instance.Vibrations);
        // The touched switch is stored as 0, while the untouched music switch has no stored value
        // at all, hence null.
        Assert.Equal(
            (0, null),
            (Preferences.Instance.Int("Key_VibrateStatus"), Preferences.Instance.Int("Key_BGMusicStatus"))
        );
    }

    [Fact]
    public void A_looping_sound_lasts_as_long_as_its_object_is_shown()
    {
        // Created inactive so that the clip is set before the component is first shown.
        var flames = new SceneObject("flames", null, active: false);
        flames.Add<LoopingSound>().Clip = "flamethrower";
        flames.Show();
        world.Advance(10);
        Assert.Equal(["flamethrower"], Heard());
        flames.Hide();
        Assert.Empty(Heard());
    }

    [Fact]
    public void A_press_that_opens_a_dialog_sounds_both()
    {
        SoundSys.Instance.PlaySoundByType(SoundType.CommonButton);
        SoundSys.Instance.PlaySoundByType(SoundType.CommonButton);
        SoundSys.Instance.PlaySoundByType(SoundType.OpenDlg);
        World.Current.Step(1 / 60f);

        // Two presses within one frame give a single button voice. The names are sorted because
        // the order of voices is not under test.
        Assert.Equal(["button", "dialog"], Audio.Instance.Playing.Select(voice => voice.Clip!.Name).Order());
    }

    [Fact]
    public void Every_step_of_a_running_light_ticks()
    {
        var sounds = SoundSys.Instance;
        for (var step = 0; step < 40; step++)
        {
            sounds.PlaySoundTone(step % 6, 1, 1);
            World.Current.Advance(.05);
            // Steps are 0.05 s apart and cycle through six tones, so step 7 must sound tone 1.
            // Earlier tones may still be ringing, which is why the check is for presence and not
            // for a single voice.
            Assert.Contains(Audio.Instance.Playing, voice => voice.Clip == sounds.tones[step % 6]);
        }
    }
}
