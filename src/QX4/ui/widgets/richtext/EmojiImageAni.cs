using Zarn;

/// <summary>An animated emoji, which shows the sprites "Emoji_ID_01" and so on in a loop.</summary>
public class EmojiImageAni : CustomImage
{
    const float LoopSeconds = 2.2f;
    const float DelaySeconds = 0.15f;

    Tween? anim;
    int emojiFrame; // how many there are
    int shownFrame;

    /// <summary>Selects an emoji. False if it has no frames or this image is disabled.</summary>
    public bool SetAniEmojiId(int emojiId)
    {
        KillAni();
        emojiFrame = CfgDataCollection.GetEmojiPackageCfgData().GetEmojiFrameCnt(emojiId);
        if (emojiFrame <= 0 || !Enabled) return false;
        if (emojiFrame > 1) SetAnimation(emojiId);
        else ShowFrame(emojiId, 1);
        return true;
    }

    public void SetAnimation(int emojiId)
    {
        KillAni();
        ShowFrame(emojiId, 1);
        anim = Tweens.To(() => 1, Advance, emojiFrame, LoopSeconds, this).SetDelay(DelaySeconds).SetEase(Ease.Linear).SetClock(Clock.Unscaled).SetLoops(-1);

        void Advance(int frame)
        {
            if (frame != shownFrame) ShowFrame(emojiId, frame);
        }
    }

    public void KillAni() => anim?.Kill();

    void ShowFrame(int emojiId, int frame) => (shownFrame, Sprite) = (frame, Loader.SpriteLoader($"Emoji_{emojiId}_{frame:D2}"));
}
