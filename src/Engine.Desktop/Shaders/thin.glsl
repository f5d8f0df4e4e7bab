// Things that must not hide anything are thinned out into dots.
float Dots() { return length(fract(mat2(0.7071, -0.7071, 0.7071, 0.7071) * gl_FragCoord.xy / 5.0) - 0.5) * 1.4142; }

// Draws only this share of the pixels.
void Keep(float share) { if (Dots() > share) discard; }

// Thins out things that touch the lens.
void KeepLensFree() { float ahead = 1.0 / gl_FragCoord.w; if (ahead < 0.9) Keep(smoothstep(0.3, 0.9, ahead)); }
