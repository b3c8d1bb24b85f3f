namespace Quadrille.Game.Data;

/// <summary>The values that tune the whole game, by subject.</summary>
/// <remarks>
/// A <see cref="GameConstant{T}"/> can be changed from outside: its name is the key of its remote value, at most 12
/// characters. Two more numbers are the least and the most that it may be. The others are fixed. Lengths are world units,
/// times seconds, and a switch is on above 0.
/// </remarks>
public static partial class GameConstants
{
    // Notes and lanes

    /// <summary>Speed of the notes; a chart's own speed multiplies it.</summary>
    public static readonly GameConstant<float> DBSPEED = new(6.25f, 1, 30);

    /// <summary>Height of a note. Long notes count in units of it.</summary>
    public static readonly GameConstant<float> DBSIZE = new(1.6f, 0.5f, 3);

    /// <summary>Most units that a long note counts.</summary>
    public static readonly GameConstant<int> MAXHLNC = new(3, 1, 100);

    /// <summary>How far from the tap line a touch still hits.</summary>
    public static readonly GameConstant<float> OBOXT = new(1.5f, 0.1f, 5);

    /// <summary>That distance grows with the note speed, up to this factor.</summary>
    public static readonly GameConstant<float> MAXMTTAREA = new(2, 1, 10);

    /// <summary>Height of the tap line.</summary>
    public static readonly GameConstant<float> LINEPOSY = new(-2.9f, -4.5f, 0);

    /// <summary>Height of the second, upper tap line.</summary>
    public static readonly GameConstant<float> PLINEPOSY = new(3.8f, 0, 4.5f);

    /// <summary>Half the width of the world over the picture's width by height, up to this ratio, is the camera's size.</summary>
    public const float maxCameraAspect = 0.6f;

    /// <summary>Added to a note's time to give the moment at which it is due.</summary>
    public static readonly GameConstant<float> DTPMUSIC = new(0.05f, -1, 1);

    /// <summary>Added on top of <see cref="DTPMUSIC"/>.</summary>
    public static readonly GameConstant<float> DTCDEF = new(0.175f, -1, 1);

    /// <summary>A player's note that follows another of its lane within this time is left out.</summary>
    public static readonly GameConstant<float> TIMEB2NCI = new(0.01f, 0, 1);

    /// <summary>An opponent's note shows when it begins at least this long after the player's last note.</summary>
    public static readonly GameConstant<float> MINTSOAMN = new(0.5f, 0, 60);

    /// <summary>The tutorial shows the opponent's notes; it turns this off until the player touches the first note.</summary>
    public static readonly GameConstant<int> ISOPNINTU = new(1);

    // The camera's look from singer to singer

    /// <summary>Least time between two changes of focus.</summary>
    public static readonly GameConstant<float> MINTCF = new(1, 0, 60);

    /// <summary>Least height between a note and the next one for a change of focus.</summary>
    public static readonly GameConstant<float> MINDCF = new(1, 0, 60);

    /// <summary>Beats without a change after which the other singer gets the focus.</summary>
    public static readonly GameConstant<int> NUMBCFCHAR = new(4, 1, 1000);

    // Health and revival

    /// <summary>Full health where neither the mode nor the stage sets it.</summary>
    public static readonly GameConstant<int> MAXHEL = new(30, 1, 1000);

    /// <summary>Factor of the health that a hit gives.</summary>
    public static readonly GameConstant<int> HINSAM = new(1, 0, 100);

    /// <summary>Health that a miss or a wrong press costs where the stage sets none.</summary>
    public static readonly GameConstant<int> HDCSAM = new(1, 0, 100);

    /// <summary>Factor of the health that holding a long note gives.</summary>
    public const float defaultHpBonusByLongNoteRatio = 1;

    /// <summary>Revivals offered in one play.</summary>
    public static readonly GameConstant<int> NUMREVIVAL = new(2, 0, 100);

    /// <summary>0: the revival screen that counts down by itself shows when an ad for it is ready.</summary>
    public static readonly GameConstant<int> REPLDLGTYPE = new(0);

    /// <summary>The first revival is free up to this run of the game.</summary>
    public static readonly GameConstant<int> TIMEPGFR = new(3);

    /// <summary>A revival is free within this much of the song.</summary>
    public static readonly GameConstant<int> TIMEPSFR = new(5);

    /// <summary>After a revival nothing can kill the player for this time.</summary>
    public static readonly GameConstant<float> TIMEUDAR = new(3, 0, 30);

    /// <summary>A revival takes the music back by this time.</summary>
    public static readonly GameConstant<float> TIMEMRBAR = new(2, 0, 30);

    // Songs and weeks

    /// <summary>Difficulty that is chosen at the start: 0 easy, 1 normal, 2 hard.</summary>
    public static readonly GameConstant<int> DGDMODE = new(1, 0, 2);

    /// <summary>Rewarded ads that open a song; 0 or less: every song is open.</summary>
    public static readonly GameConstant<int> NATUSONG = new(0);

    /// <summary>Below 1 every song can be played with notes that rise.</summary>
    public static readonly GameConstant<int> ISLOCKNTUP = new(1);

    /// <summary>Below 1 every song can be played as the other singer.</summary>
    public static readonly GameConstant<int> ISLKSWCH = new(1);

    /// <summary>Story plays may open songs, and the song list tells what is missing for the next one.</summary>
    public static readonly GameConstant<int> CUSWPSM = new(0);

    /// <summary>Stars on the song before that the notice about the next locked song asks for.</summary>
    public static readonly GameConstant<int> NSTUSONG = new(3);

    /// <summary>The highest story week that is offered.</summary>
    public static readonly GameConstant<int> MAXWSIGAME = new(100000, 0, 100000);

    /// <summary>Each digit names the week (from 1) that comes next in the lists; the others follow.</summary>
    public static readonly GameConstant<int> SDWEEKSRT = new(123456789);

    /// <summary>0: outside the story stages come without their start, end and lose animations.</summary>
    public static readonly GameConstant<int> ISASEIF = new(1);

    /// <summary>How many of the last opened songs are remembered.</summary>
    public const int maxLastSongsUnlock = 2;

    public const NoteDirection defaultNoteDirection = NoteDirection.UP_TO_DOWN;

    // The story week that opens a mode

    /// <summary>Two players.</summary>
    public static readonly GameConstant<int> TDMUW = new(0);

    /// <summary>Rising notes.</summary>
    public static readonly GameConstant<int> NUMUW = new(0);

    /// <summary>Challenges.</summary>
    public static readonly GameConstant<int> CHMUW = new(0);

    /// <summary>The ball.</summary>
    public static readonly GameConstant<int> BDMUW = new(0);

    /// <summary>Shooting.</summary>
    public static readonly GameConstant<int> SGMUW = new(0);

    /// <summary>The singer test.</summary>
    public static readonly GameConstant<int> CTMUW = new(-1);

    // Coins

    /// <summary>Coins are shown, earned and paid.</summary>
    public static readonly GameConstant<int> ICOINSE = new(0);

    public const int startingCoins = 100;

    /// <summary>For a won song that sets no reward of its own, as are the next five.</summary>
    public static readonly GameConstant<int> NCOINBES = new(10, 0, 10000);

    /// <summary>For each song of a finished story week.</summary>
    public static readonly GameConstant<int> NCOINBESWC = new(5, 0, 10000);

    /// <summary>In a challenge.</summary>
    public static readonly GameConstant<int> NCOINBESC = new(15, 0, 10000);

    /// <summary>In the singer test.</summary>
    public static readonly GameConstant<int> NCOINBESCT = new(5, 0, 10000);

    /// <summary>In the shooting mode.</summary>
    public static readonly GameConstant<int> NCOINBESSG = new(5, 0, 10000);

    /// <summary>In the ball mode.</summary>
    public static readonly GameConstant<int> NCOINBESBD = new(5, 0, 10000);

    /// <summary>Price of a song that sets none, and of the first song that is sold.</summary>
    public static readonly GameConstant<int> NCOINUES = new(100, 0, 10000);

    /// <summary>Every so many songs one is sold for coins; 0: none.</summary>
    public static readonly GameConstant<int> NSBSMUBC = new(10, 0, 1000);

    /// <summary>How much the price rises from one sold song to the next.</summary>
    public static readonly GameConstant<int> NCIFESNU = new(50, 0, 1000);

    /// <summary>Price of the first singer that is sold.</summary>
    public static readonly GameConstant<int> NCUCHARD = new(200, 0, 10000);

    /// <summary>Every so many singers one is sold for coins.</summary>
    public static readonly GameConstant<int> NCBCMUBC = new(5, 0, 1000);

    /// <summary>How much the price rises from one sold singer to the next.</summary>
    public static readonly GameConstant<int> NCIFECNU = new(100, 0, 1000);

    // Singers, rewards and boosts

    /// <summary>Singers are drawn; above 1 with their extra picture.</summary>
    public static readonly GameConstant<int> ISSHOWCHAR = new(1);

    /// <summary>The mode selection has a button for singers.</summary>
    public static readonly GameConstant<int> ISSHCHSELEC = new(1);

    /// <summary>Ids of the singers that are open from the start, with commas between them.</summary>
    public static readonly GameConstant<string> UNLOCKCID = new("bf,marlow,Gruntel");

    /// <summary>Achievements have rewards.</summary>
    public static readonly GameConstant<int> ISRAE = new(1);

    /// <summary>The daily login bonus runs.</summary>
    public static readonly GameConstant<int> ISLOGINBE = new(1);

    /// <summary>What players may choose for a play: one of the four values below.</summary>
    public static readonly GameConstant<int> CUSTOMMOS = new(customMapOnly, customNone, customSongOnly);

    public const int customNone = 0;
    public const int customMapAndSong = 1;
    public const int customMapOnly = 2;
    public const int customSongOnly = 3;

    public const float boostHealthRate = 2;
    public const float boostSpeedDownRate = 0.8f;
    public const float boostSpeedUpRate = 2;

    // Two players

    /// <summary>Speed of the notes.</summary>
    public static readonly GameConstant<float> TDDBSPEED = new(5, 1, 30);

    /// <summary>The tap lines lie this far below and above the middle.</summary>
    public static readonly GameConstant<float> TDLINEPY = new(4.2f, 1, 4.5f);

    /// <summary>Most points that a combo adds to a perfect hit.</summary>
    public const int duelMaxComboBonus = 5;

    // Shooting, food and the singer test

    public const string defaultGunId = "gun-1";

    /// <summary>Height of the shooting mode's tap line.</summary>
    public const float shootingLinePosY = -2.2f;

    /// <summary>Full health in the food mode.</summary>
    public static readonly GameConstant<int> MAXHLFS = new(100, 1, 1000);

    /// <summary>Added to difficulty and speed for the food mode's number of plays.</summary>
    public static readonly GameConstant<int> DFHTHINCF = new(3, 0, 100);

    /// <summary>How much of a song one dish lasts.</summary>
    public static readonly GameConstant<float> TIMEFOODS = new(30, 5, 600);

    /// <summary>How much of a song the singer test plays.</summary>
    public static readonly GameConstant<float> TIMECTS = new(45, 5, 600);

    /// <summary>How long before its time a touch may take a note of the singer test.</summary>
    public static readonly GameConstant<float> OTMUMT = new(0.4f, 0, 5);

    /// <summary>How far below the line an untouched note of the singer test has passed.</summary>
    public static readonly GameConstant<float> OPTPY = new(0.1f, 0, 5);

    /// <summary>Semitones between neighbouring lanes in the singer test.</summary>
    public static readonly GameConstant<int> OMNIW = new(6, 1, 24);

    /// <summary>The singer test mutes the music before a pause between notes that is longer than this.</summary>
    public static readonly GameConstant<float> OTTOBFV = new(0, 0, 600);

    // Ads

    /// <summary>Plays before the first ad between screens.</summary>
    public static readonly GameConstant<int> NTPGCSADS = new(0);

    /// <summary>Runs of the game before an ad may stand between a menu and a play.</summary>
    public static readonly GameConstant<int> TPGSCSA = new(2);

    /// <summary>Least time between two ads at the main places.</summary>
    public static readonly GameConstant<int> TBTAVIDEO = new(5);

    /// <summary>Least time between two ads everywhere else.</summary>
    public static readonly GameConstant<int> TBTAVIDEO2 = new(60);

    /// <summary>Minutes after which a loaded ad is too old.</summary>
    public static readonly GameConstant<int> ADSAEM = new(60);

    /// <summary>Runs of the game before an ad may open one.</summary>
    public static readonly GameConstant<int> NTPGCSOADS = new(5);

    /// <summary>Most opening ads in one run.</summary>
    public static readonly GameConstant<int> NTSAOD = new(1);

    /// <summary>Least time between any other ad and an opening ad.</summary>
    public static readonly GameConstant<int> TBNAAAOA = new(10);

    /// <summary>How long the home screen waits for an opening ad.</summary>
    public static readonly GameConstant<int> TIMEWLAOA = new(5, 0, 30);

    /// <summary>The bottom banner may stay during a play.</summary>
    public static readonly GameConstant<int> ISBINGAME = new(0);

    /// <summary>Plays after which the bottom banner stays during a play.</summary>
    public static readonly GameConstant<int> NUMLVSBING = new(20);

    /// <summary>The game's own banners are shown.</summary>
    public static readonly GameConstant<int> ISSHADSPU = new(1);

    /// <summary>They come from the remote list in place of the banner service.</summary>
    public static readonly GameConstant<int> UNAB = new(0);

    /// <summary>The settings of the remote list are fetched from a server.</summary>
    public static readonly GameConstant<int> ISGBANNERFU = new(0);

    /// <summary>Hours for which banners of the service are kept.</summary>
    public static readonly GameConstant<int> CLADSBNHRS = new(24, 0, 8760);

    // Servers and links

    /// <summary>The game talks to its servers: boards, support, banners.</summary>
    public static readonly GameConstant<int> ISCLLAPI = new(0);

    /// <summary>It talks to the second server.</summary>
    public static readonly GameConstant<int> ISUSEBSER = new(0);

    /// <summary>Map packs come from the store's delivery service.</summary>
    public static readonly GameConstant<int> EGABL = new(0);

    /// <summary>A play starts only when the network answers. It has no remote value.</summary>
    public static readonly GameConstant<bool> CHECK_NETWORK_BEFORE_PLAY = new(false);

    /// <summary>Codes of the countries that see the note about contacting the makers, with commas between them.</summary>
    public static readonly GameConstant<string> COUNTRYNCA = new("CN");

    /// <summary>The makers' page with the game; empty while there is none, as for all links.</summary>
    public static readonly GameConstant<string> storeLink = new("");

    /// <summary>Privacy policy.</summary>
    public static readonly GameConstant<string> POLICYURL = new("");

    /// <summary>Chat server.</summary>
    public static readonly GameConstant<string> CSDISU = new("");

    /// <summary>Social page.</summary>
    public static readonly GameConstant<string> CSFBU = new("");

    /// <summary>Short videos.</summary>
    public static readonly GameConstant<string> CSTTU = new("");

    /// <summary>Video channel.</summary>
    public static readonly GameConstant<string> CSYTU = new("");

    // The program and its first start

    public static readonly string appVersion = typeof(GameConstants).Assembly.GetName().Version!.ToString(3);

    /// <summary>1: the very first start goes straight into a play.</summary>
    public static readonly GameConstant<int> IGTSGIFT = new(1);

    /// <summary>Id of the song of that play.</summary>
    public static readonly GameConstant<string> TUTOSID = new("tutorial");
}
