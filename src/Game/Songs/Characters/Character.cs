using System.Collections;
using System.Globalization;
using System.Numerics;
using Quadrille.Engine;

namespace Quadrille.Game.Songs.Characters;

/// <summary>A singer on the stage: acts out notes, moves on the beat, and knows where it stands.</summary>
/// <remarks>The public fields are its description; a stage character that dresses as another takes them over.</remarks>
public partial class Character : Component, ISinger, ITick
{
    public Animator? animator;

    /// <summary>Clip whose length sets the idle speed: it lasts one beat.</summary>
    public string? idleClip;

    /// <summary>Hold clips of the lanes; each lasts one beat.</summary>
    public List<string> singLongClip = [];

    /// <summary>Idle clips a beat.</summary>
    public float idleSpeedScale = 1;
    public Sprite? icon;

    /// <summary>Health-bar icon of the losing side.</summary>
    public Sprite? iconDie;

    /// <summary>Distance of the camera's side points from the middle.</summary>
    public float offsetShowCam = 1;
    public SceneObject? footTranform;
    public SceneObject? focusCameraTranform;

    /// <summary>Drawn facing the way in which the player's character faces.</summary>
    public bool isBoyfriendPrefab;
    public float characterSelectionScale = 1;
    public TintData? color;
    public Color colorChangeWhenMiss = new(85 / 255f, 40 / 255f, 193 / 255f);

    /// <summary>Stands mirrored, so that left and right trade places.</summary>
    public bool isSwapCharacter;
    public string? tag;
    public List<string> tags = [];
    public bool isCustomHealthBarColor;
    public Color healthBarColor;
    public AudioClip? SoundFontClip;
    public TextAsset? SoundFontTextAsset;

    /// <summary>A beat that comes so soon after a miss is the one on which the note lay.</summary>
    private const double SameBeatSeconds = 0.05;

    /// <summary>What is seen of the singer: one sprite or a whole puppet.</summary>
    [NotCopied] private Renderer? picture;
    [NotCopied] private Routine? specialAnimation;
    [NotCopied] private float lastBpm;
    [NotCopied] private double missedAt = double.NegativeInfinity;

    /// <summary>A clip of its own plays, which notes and beats don't cut short.</summary>
    protected bool isPlayingSpecialAnimation => specialAnimation is { IsRunning: true };

    /// <summary>The colour that a miss gives to the picture.</summary>
    protected virtual Color MissTint => colorChangeWhenMiss.WithAlpha(color?.a ?? 1);

    public static string GetCharacterName(string name) => name.ToLowerInvariant().Trim();

    public static CharacterType GetCharacterType(string text) => GetCharacterName(text) switch
    {
        "gf" or "girlfriend" => CharacterType.Girlfriend,
        "dad" or "opponent" => CharacterType.Opponent,
        _ when int.TryParse(text, NumberStyles.Integer, CultureInfo.InvariantCulture, out var number) => (CharacterType)number,
        _ => CharacterType.Boyfriend,
    };

    public virtual void Sing(int noteId)
    {
        if (isPlayingSpecialAnimation)
            return;
        if (!Fire(LaneTriggers.Sing, MapLane(noteId)) && noteId > 3)
            Sing(noteId & 3);
        ShowTint();
    }

    public virtual void SingLongStart(int noteId)
    {
        if (isPlayingSpecialAnimation)
            return;
        ResetLongTriggers();
        if (!Fire(LaneTriggers.SingLongStart, MapLane(noteId)) && noteId > 3)
            SingLongStart(noteId & 3);
        ShowTint();
    }

    public virtual void SingLongEnd(int noteId)
    {
        if (isPlayingSpecialAnimation)
            return;
        ResetLongTriggers();
        if (!Fire(LaneTriggers.SingLongEnd, MapLane(noteId)) && noteId > 3)
            SingLongEnd(noteId & 3);
    }

    /// <summary>Shows a miss until the next note or beat.</summary>
    public virtual void MissNote(int lane)
    {
        if (isPlayingSpecialAnimation)
            return;
        missedAt = Clock.Now;
        Fire(LaneTriggers.MissNote, MapLane(lane));
        if (picture.IsAlive() && color != null)
            picture.Color = MissTint;
    }

    public virtual void Tick(int bpm) => Idle(bpm);

    public virtual void Idle(int bpm)
    {
        if (isPlayingSpecialAnimation || !picture.IsAlive())
            return;
        if (animator.IsAlive() && animator.HasParameter("Idle"))
            animator.SetTrigger("Idle");
        ApplyBeatSpeed(bpm);
        if (Clock.Now - missedAt > SameBeatSeconds)
            ShowTint();
    }

    /// <summary>Plays one clip that notes and beats don't interrupt.</summary>
    public void PlayAnimation(AnimationClip clip)
    {
        if (!Object.IsActive || !animator.IsAlive())
            return;
        ResetLongTriggers();
        foreach (var trigger in LaneTriggers.Sing.AsSpan(0, 4))
            animator.ResetTrigger(trigger);
        animator.ResetTrigger("Idle");
        animator.Play(clip.Name);
        // A later clip takes over: the end of an earlier one no longer frees the singer.
        specialAnimation?.Stop();
        specialAnimation = StartRoutine(Rest(clip.Length));
    }

    /// <summary>False when there is nothing that <see cref="PlayAnimationByName"/> could play.</summary>
    public bool HasClip(string name) => !animator.IsAlive() || animator.Clips.Any(clip => clip.Name.Contains(name, StringComparison.Ordinal));

    /// <summary>Plays every clip of a name, or, when there is none, every clip whose name contains it.</summary>
    public void PlayAnimationByName(string name)
    {
        if (!Object.IsActive || !animator.IsAlive())
            return;
        var clips = animator.Clips;
        var hasExact = clips.Any(clip => clip.Name == name);
        foreach (var clip in clips)
        {
            if (hasExact ? clip.Name == name : clip.Name.Contains(name, StringComparison.Ordinal))
                PlayAnimation(clip);
        }
    }

    public void ChangeAnimationController(AnimatorController controller)
    {
        if (animator.IsAlive())
            animator.Controller = controller;
    }

    public virtual void SetColor(TintData tint)
    {
        color = tint;
        if (picture.IsAlive())
            picture.ColorTo(tint.ToColor(), tint.time);
    }

    public void ChangeColorWhenMiss(Color tint) => colorChangeWhenMiss = tint;

    public virtual void SetAlpha(float alpha)
    {
        if (picture.IsAlive())
            picture.Alpha = alpha;
    }

    public virtual float GetAlpha() => picture.OrNone()?.Alpha ?? 1;

    public virtual void SetSortingOrder(int order)
    {
        if (picture.IsAlive())
            picture.Order = order;
    }

    public virtual int GetSortingOrder() => picture.OrNone()?.Order ?? 0;

    public void ResetScale(bool flip) =>
        Transform.LocalScale = new Vector3(flip ? -characterSelectionScale : characterSelectionScale, characterSelectionScale, 0);

    /// <summary>Takes over what describes another character, but neither its place nor its state.</summary>
    public void CopyDescriptionFrom(Character source)
    {
        animator = source.animator;
        idleClip = source.idleClip;
        singLongClip = source.singLongClip;
        idleSpeedScale = source.idleSpeedScale;
        icon = source.icon;
        iconDie = source.iconDie;
        offsetShowCam = source.offsetShowCam;
        footTranform = source.footTranform;
        isBoyfriendPrefab = source.isBoyfriendPrefab;
        characterSelectionScale = source.characterSelectionScale;
        isSwapCharacter = source.isSwapCharacter;
        tag = source.tag;
        tags = source.tags;
        isCustomHealthBarColor = source.isCustomHealthBarColor;
        healthBarColor = source.healthBarColor;
        SoundFontClip = source.SoundFontClip;
        SoundFontTextAsset = source.SoundFontTextAsset;
        lastBpm = 0;
    }

    /// <summary>Finds the picture anew, after the singer has got another body.</summary>
    public void FindPicture()
    {
        picture = Object.Get<Skeleton>() ?? (Renderer?)Object.GetInChildren<SpriteRenderer>(includeInactive: true);
        if (picture == null)
            return;
        color ??= new TintData();
        ShowTint();
        picture.Enabled = GameConstants.ISSHOWCHAR > 0;
        if (picture.Enabled)
            return;
        // The shadow goes with its singer.
        foreach (var part in Object.CollectInChildren<Renderer>(includeInactive: true))
            part.Enabled = false;
    }

    protected virtual int MapLane(int id) => !isSwapCharacter ? id : id switch
    {
        0 => 3,
        3 => 0,
        4 => 7,
        7 => 4,
        _ => id,
    };

    /// <summary>Lets the idle clip and each hold clip last one beat.</summary>
    protected virtual void ApplyBeatSpeed(float bpm)
    {
        if (bpm == lastBpm || bpm <= 0 || !animator.IsAlive())
            return;
        lastBpm = bpm;
        var beat = 60 / bpm;
        SetSpeed("IdleSpeed", idleClip == null ? idleSpeedScale : animator.ClipLength(idleClip) * idleSpeedScale / beat);
        for (var i = 0; i < singLongClip.Count && i < LaneTriggers.SingLongSpeed.Length; i++)
            SetSpeed(LaneTriggers.SingLongSpeed[i], animator.ClipLength(singLongClip[i]) / beat);
    }

    protected override void OnCreate() => FindPicture();

    protected override void OnDisable() => specialAnimation = null;

    private static IEnumerator Rest(float seconds)
    {
        yield return Wait.Seconds(seconds);
    }

    protected void ShowTint()
    {
        if (picture.IsAlive() && color != null)
            picture.Color = color.ToColor();
    }

    private void SetSpeed(string parameter, float speed)
    {
        if (animator!.HasParameter(parameter))
            animator.SetFloat(parameter, speed);
    }

    private bool Fire(string[] triggers, int lane)
    {
        if (lane < 0 || lane >= triggers.Length || !animator.IsAlive() || !animator.HasParameter(triggers[lane]))
            return false;
        animator.SetTrigger(triggers[lane]);
        return true;
    }

    /// <summary>A hold trigger of an earlier note must not fire late.</summary>
    private void ResetLongTriggers()
    {
        if (!animator.IsAlive())
            return;
        for (var lane = 0; lane < LaneTriggers.SingLongStart.Length; lane++)
        {
            animator.ResetTrigger(LaneTriggers.SingLongStart[lane]);
            animator.ResetTrigger(LaneTriggers.SingLongEnd[lane]);
        }
    }
}
