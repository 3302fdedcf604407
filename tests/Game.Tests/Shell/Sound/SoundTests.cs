/*
 * Checks music, voices and volume by what the silent audio device would play at a given moment. A
 * test starts sounds through a controller such as OnBeatMusicController or VocalTools, moves the
 * clock with stage.Run, and then looks at the mixer's tap, at the names of playing clips or at the
 * volume of the MusicBus. Nothing advances between two calls of stage.Run, so an assertion
 * straight after a call sees its immediate effect. xUnit makes a new instance for each case, and
 * the volumes set in a test are read back through that test's own stage.
 */
namespace Zelva.Game.Tests;

/// <summary>Plays the real sounds without a device: silent, but with the right timing.</summary>
public sealed class SoundTests : StagedTests
{
    readonly Audio audio;

    public SoundTests() => audio = stage.Audio;

    [Fact]
    public void The_menus_music_goes_on_with_its_next_part()
    {
        var heard = new List<double>();
        var music = new MenuMusic();
        for (int visit = 0; visit < 8; visit++)
        {
            music.Play();
            // The second call comes while the music plays and must change nothing. If it also
            // moved on by a part, the list below would skip numbers.
            music.Play();
            // The tap is set only between Play and Stop, so positions are noted just while this
            // visit's part is meant to be heard.
            audio.Mixer.Tap = (voice, _) => heard.Add(voice.Position / MenuMusic.Part);
            stage.Run(.1f);
            audio.Mixer.Tap = null;
            music.Stop(0);
            stage.Run(.1f);
        }
        // Positions are cut to whole parts and equal neighbours are merged, so the many taps of
        // one visit leave one number. Eight visits give eight numbers: part 5 is followed by part
        // 0 again.
        Assert.Equal([0, 1, 2, 3, 4, 5, 0, 1], heard.Select(part => (int)part).Aggregate(new List<int>(), (seen, part) =>
        {
            if (seen.Count == 0 || seen[^1] != part) seen.Add(part);
            return seen;
        }));
    }

    [Fact]
    public void The_music_goes_back_to_its_bar_and_is_where_it_was_when_the_clock_goes_on()
    {
        float resumedAt = 0;
        var music = stage.Persistent.Add(new OnBeatMusicController());
        music.onResume = () => resumedAt = (float)stage.Time.Now;
        Assert.Equal(3, music.PauseForSeconds(50, 3));      // no music yet: nothing to fill

        // Starts 30 s into the track, while elapsed counts from 0. The clock ends 90 s into the
        // track, so after 9.5 s there are 90 - 39.5 = 50.5 s left, which is what PauseForSeconds
        // is given below.
        music.Play("music_full", 30);
        stage.Run(9.5f);
        Assert.Equal(9.5f, music.elapsed, .02f);

        // 39.5 s into the track: 1.5 s into its bar, and 1.5 s to fill: half a bar and a beat.
        float start = (float)stage.Time.Now, pause = music.PauseForSeconds(50.5f, 3);
        Assert.Equal(3, pause, .01f);
        // The music returns to the beginning of its bar at 38 s of the track, and 38 - 30 = 8.
        Assert.Equal(8, music.elapsed, .01f);

        stage.Run(1);
        // Two seconds pass while the controller is paused, and they must not count towards the
        // fill: only 1 of its 1.5 s has been played when the state is checked.
        music.Pause();
        stage.Run(2);
        Assert.Equal(OnBeatMusicController.PauseState.Fill, music.pauseState);
        music.Unpause();
        stage.Run(1.2f);
        Assert.Equal(OnBeatMusicController.PauseState.WaitForStartPosition, music.pauseState);
        stage.Run(2);
        // The 2 s of the interruption are added to the promised pause. The clock must go on at
        // this moment, or music and clock would end apart.
        Assert.Equal(start + 2 + pause, resumedAt, .05f);

        bool finished = false;
        music.onFinish = () => finished = true;
        Assert.True(stage.RunUntil(() => finished, atMost: 60));
        Assert.False(music.isPlaying);
    }

    [Fact]
    public void Music_for_a_long_date_ends_with_its_clock_too()
    {
        float finishedAt = 0;
        var music = stage.Persistent.Add(new OnBeatMusicController());
        music.onFinish = () => finishedAt = (float)stage.Time.Now;
        // With 125 s to play, the start lies 35 s before the track's beginning, so that the clock
        // still runs out at 90 s of the track.
        music.Play("music_full", 90 - 125);
        stage.Run(10);
        Assert.Equal(10, music.elapsed, .05f);

        // A streak: with 115 s left, 10 s were added.
        float pause = music.PauseForSeconds(125, 3);
        // As many seconds are left as at the start, so the music is back at its own beginning when
        // the pause is over.
        stage.Run(pause);
        Assert.Equal(0, music.elapsed, .05f);
        float start = (float)stage.Time.Now;
        Assert.True(stage.RunUntil(() => finishedAt > 0, atMost: 140));
        // The music finishes 1 s after the clock: 125 s of play and the last note.
        Assert.Equal(126, finishedAt - start, .2f);
    }

    [Fact]
    public void Bonus_time_in_the_last_second_does_not_end_the_music()
    {
        var music = stage.Persistent.Add(new OnBeatMusicController());
        music.Play("music_full", 30);
        stage.Run(60.5f);                       // the clock has stopped during the last note
        float pause = music.PauseForSeconds(10, 3);
        music.Play("music_full", 80);           // the round plays again
        stage.Run(pause + 1);
        // One second of the round that began at 80 has been played, so 9 s are left and 10 are
        // added. After 18 of these 19 s the music must still play, although earlier rounds had
        // already come close to their end.
        stage.Run(music.PauseForSeconds(9 + 10, 3) + 18);
        Assert.True(music.isPlaying);
    }

    [Theory]
    [InlineData(50)]
    [InlineData(82.5f)]         // regression: the decoder hung here, looking for the rest of a packet
    [InlineData(85.5f)]
    public void Long_music_can_begin_anywhere(float from)
    {
        float loudest = 0;
        audio.IsHeard = true;
        // The tap sees the samples themselves. One above .01 within .8 s shows that sound really
        // comes from this place in the track, not merely that a voice was started.
        audio.Mixer.Tap = (_, heard) => { foreach (float sample in heard) loudest = Math.Max(loudest, sample); };
        stage.Persistent.Add(new OnBeatMusicController()).Play("music_full", from);
        stage.Run(.8f);
        Assert.True(loudest > .01f);
    }

    [Fact]
    public void Intensity_changes_where_a_segment_ends()
    {
        var music = stage.Persistent.Add(new DynamicAudioController
        {
            intensityClipArray = [new(0, "music_intensity_1"), new(15, "music_intensity_2"), new(30, "music_intensity_3")],
        });
        music.ChangeIntensity(0);
        stage.Run(1);
        // The clip with the highest threshold that is not above the intensity is chosen: 20 lies
        // between 15 and 30, so the second. It only waits as the next clip until the segment that
        // is playing ends, here between 1.9 and 2.2 s after the start.
        music.ChangeIntensity(20);
        Assert.Equal("music_intensity_2", music.NextClipName);
        stage.Run(.9f);
        Assert.True(audio.IsPlaying("music_intensity_1"));
        stage.Run(.3f);
        Assert.True(audio.IsPlaying("music_intensity_2"));
        Assert.False(audio.IsPlaying("music_intensity_1"));

        music.Stop();
        music.ChangeIntensity(30);
        stage.Run(1);
        music.ChangeIntensity(20);
        Assert.Equal("music_intensity_2", music.NextClipName);
        music.ChangeIntensity(30);          // cancels the change
        Assert.Equal("", music.NextClipName);
    }

    /// <summary>
    /// The ending for the player and the speech mark are dropped, and some names are replaced, as
    /// nervous by worried. A number may stay (agreeing02) or go (disappointed01), so it cannot be
    /// handled by one rule for all names.
    /// </summary>
    [Theory]
    [InlineData("characterAnim_happyPlayer01_speech", "happy01")]
    [InlineData("nervous_player", "worried")]
    [InlineData("disappointed01_player", "disappointed")]
    [InlineData("awkward_selected_player", "awkward")]
    [InlineData("agreeing02_player_speech", "agreeing02")]
    public void Animations_have_their_sounds(string animation, string sound) =>
        Assert.Equal(sound, stage.Persistent.Add(new VocalTools()).ConvertToVocalSFXName(animation));

    [Fact]
    public void The_host_speaks_a_line_once_in_a_scene_while_the_music_steps_back()
    {
        // The texts and the list of the host's recordings must be loaded before a line can be
        // asked for by its key.
        SpreadsheetDatabase.Instance.Initialise();
        stage.Persistent.Add(new ZelvaVOLoader { filesToLoad = ["zelva_tutorial"], loadOnAwake = true });
        var voices = stage.Persistent.Add(new VocalTools());
        GameVolume.Music.Value = .8f;

        voices.PlayZelvaVoice("#tutIntro01");
        stage.Run(1);
        Assert.True(audio.IsPlaying("#tutIntro01"));
        // While the host speaks, the music has half of its setting: .8 becomes .4.
        Assert.Equal(.4f, audio.Bus("MusicBus").Volume, .001f);

        // One step down from .8 gives 7 tenths. Counted from the ducked .4 it would give 3.
        GameVolume.Music.Down();                              // relative to the setting, not the ducking
        Assert.Equal(7, GameVolume.Music.Tenths);
        // The line was already spoken in this scene, so a short sound of the host takes its place.
        voices.PlayZelvaVoice("#tutIntro01");
        Assert.False(audio.IsPlaying("#tutIntro01"));
        Assert.True(audio.IsPlaying("zelva_pleased"));
        stage.Run(3);
        Assert.Equal(.7f, audio.Bus("MusicBus").Volume, .001f);

        voices.AllowAllZelvaVOToBeReplayed();
        voices.PlayZelvaVoice("#tutIntro01");
        Assert.True(audio.IsPlaying("#tutIntro01"));
    }

    [Fact]
    public void The_music_makes_room_for_whoever_speaks_and_does_not_pump()
    {
        var (voices, music) = (stage.Persistent.Add(new VocalTools()), audio.Bus("MusicBus"));
        GameVolume.Music.Value = .5f;
        audio.Play("gui_click");
        Assert.Equal(.5f, music.Volume);

        voices.PlayVocalSFX(1, "agreeing02_male", 1);
        float down = music.Volume;
        // A click on a button has left the music alone, but a voice lowers it at once, without any
        // time passing.
        Assert.InRange(down, .2f, .4f);
        stage.Run(.2f);
        voices.PlayVocalSFX(1, "thinking_female", 1);           // stops the first, but not the ducking
        voices.PlayVocalSFX(2, "happy03_male", 1);
        // The level must stay exactly the same while one voice replaces another and a second
        // speaker joins. Any rise in between would be heard as pumping.
        for (int i = 0; i < 3; i++)
        {
            stage.Run(.1f);
            Assert.Equal(down, music.Volume);
        }
        stage.Run(2);
        Assert.Equal(.5f, music.Volume);

        // Voices that are turned off cannot be heard, so the music has no reason to step back.
        GameVolume.Voices.Value = 0;
        voices.PlayVocalSFX(1, "agreeing02_male", 1);
        Assert.Equal(.5f, music.Volume);
    }

    [Fact]
    public void The_music_comes_back_when_nobody_needs_it_quiet_any_more()
    {
        var (ducking, music) = (GameContext.Current.Get<MusicDucking>(), audio.Bus("MusicBus"));
        GameVolume.Music.Value = .6f;
        ducking.Ask("host", .5f, 0);
        ducking.Ask("wheel", .35f, 0);
        ducking.Leave("host", 0);
        // Only the wheel still asks for quiet: .6 * .35 = .21.
        Assert.Equal(.21f, music.Volume, .001f);
        GameVolume.Music.Value = .8f;
        // The last one to leave brings back the setting of now, .8, and not the .6 that was valid
        // when the ducking began.
        ducking.Leave("wheel", 0);
        Assert.Equal(.8f, music.Volume, .001f);
    }

    [Fact]
    public void Nobody_talks_over_themselves()
    {
        var voices = stage.Persistent.Add(new VocalTools());
        var one = new Character { genderNumber = 1, speechVoice = 1, speechPitch = 1.1f };
        voices.PlayCharacterVoice(one, "happyPlayer01", 3);
        Assert.True(audio.IsPlaying("happy01_female_posh"));
        // Another line of the same character stops the one before. The ending female_posh comes
        // from the character's gender and voice.
        voices.PlayCharacterVoice(one, "shocked01_player", 3);
        Assert.False(audio.IsPlaying("happy01_female_posh"));
        Assert.True(audio.IsPlaying("shocked_female_posh"));
    }
}
